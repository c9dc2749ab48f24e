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
        if (RepeatWinBuffItem.Current is not { } run) return;
        Node.Get<Slider>("ContentPanel/Slider")!.Part = run.Progress;
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Slider/Text", Utilities.ToPercentNumber_INT(run.Progress));
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Text",
            $"Win {Utilities.AbbreviateNumber(run.Number("targetCoins"))} in all to get:");
        MonoFun.FindTextAndSetText(Node, "ContentPanel/AwardPanel/Text",
            Utilities.AbbreviateNumber(run.Number("awardCoins")));
        CountdownText.Start(Node, "ContentPanel/Time/Text", run.GetExpireDateTime());
    }
}
