/*
 * Shows the present run on a pendant beside the game. The base class is given the promotion, the
 * buff and whether it runs; Fill draws the progress and the number of waiting runs, and a click
 * opens the run's dialog or else the rules.
 */
using Game.Slots.Runtime;

namespace Events.RepeatWin;

public sealed class RepeatWinPendantItem : BuffPendant
{
    protected override PlainEvent Promotion => Registration.RepeatWin;
    protected override BuffItem? Buff => RepeatWinBuffItem.Current;
    /// <summary>
    /// Without a buff the comparison is null == false, which is false, so a missing run counts as
    /// not running.
    /// </summary>
    protected override bool Runs => RepeatWinBuffItem.Current?.GetBuffStatus() == false;

    protected override void Created()
    {
        base.Created();
        Listen("OnRefreshRepeatWinStatusMsg", Refresh);
        // The next run waits until this one is collected, so whoever stops automatic spins hears of it at once.
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, static () =>
        {
            var prize = DictionaryUtil.GetDictStringByKey(RepeatWinBuffItem.Current?.ExtraData, "event");
            if (EventManager.Instance.GetSeverEventByID(prize) is { } due) BetweenSpins.Announce(due);
        });
    }

    protected override void Fill(BuffItem buff)
    {
        var run = (RepeatWinBuffItem)buff;
        // Progress is capped at 1: 250 of 1,000 coins gives 0.25, and 1,200 still gives 1.
        Node.Get<SliderSmoothMgr>("UnLock/Slider")?.SetValueSmooth(run.Progress);
        MonoFun.FindTextAndSetText(Node, "UnLock/Slider/Text", Utilities.ToPercentNumber_INT(run.Progress));
        Node.Get<RedPointUI>("UnLock/RedPoint")?.RefreshUI(run.Waiting);
    }

    protected override void OnClick()
    {
        if (Runs) Promotion.Open<RepeatWinSpinDialog>("Spin");
        else Promotion.Open("RepeatWinRuleDialog", "Rule");
    }
}
