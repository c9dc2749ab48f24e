/*
 * Fills the dialog once, when it opens, from the current run's numbers; only the countdown is
 * started to go on from there. The info button closes this dialog before it opens the rules.
 * Without a run the texts and the slider stay as the layout has them.
 */
using System.Numerics;

namespace Events.RepeatWin;

/// <summary>How far the run is, and what it will pay.</summary>
public sealed class RepeatWinSpinDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () => Close());
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnInfo", () =>
        {
            Close();
            Registration.RepeatWin.Open("RepeatWinRuleDialog", "Rule");
        }, repeat: false);
        if (RepeatWinBuffItem.Current is { } run) OnRepeatWinProgress(run);
    }

    void OnRepeatWinProgress(RepeatWinBuffItem run)
    {
        var slider = Node.Get<Slider>("ContentPanel/Slider")!;
        slider.Part = run.Progress;
        // Moves the runner by the filled part of the slider: a width of 400 at progress 0.25
        // shifts it 100. The shift is added to its present position, so a second call would move
        // it further.
        Node.Find("ContentPanel/Runner")!.LocalPosition += new Vector2(slider.Node.Size.X * run.Progress, 0);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Slider/Text", Utilities.ToPercentNumber_INT(run.Progress));
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Text",
            $"Win {Utilities.AbbreviateNumber(run.Number("targetCoins"))} in time, on any machine");
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Won",
            $"Won so far: {Utilities.ThousandSeparatorNumber(run.Number("currentCoins"))}");
        MonoFun.FindTextAndSetText(Node, "ContentPanel/AwardPanel/Text",
            Utilities.AbbreviateNumber(run.Number("awardCoins")));
        // Counts down to the end of the run, not to that of the buff, which GetBuffEndTime gives.
        CountdownText.Start(Node, "ContentPanel/Time/Text", run.GetExpireDateTime());
    }
}
