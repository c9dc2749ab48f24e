/*
 * Shows the awards listed in the action's parameters, and on collecting books them under the
 * action's event ID. The button's words depend on whether another run is waiting.
 */
namespace Events.RepeatWin;

/// <summary>Collects a run that is finished or out of time; that starts the next one.</summary>
public sealed class RepeatWinRewardDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var reward = DictionaryUtil.GetListValue(qmAction?.para, "Reward");
        var awards = AwardNodeManager.RewardObjectListToAwardNode(reward);
        Show(awards);
        // Only the first award is written here; an empty list gives "$0".
        MonoFun.FindTextAndSetText(Node, "ContentPanel/CoinsText",
            "$" + Utilities.ThousandSeparatorNumber(awards.FirstOrDefault()?.GetCountInLongType() ?? 0));
        // Without a buff the comparison with null is false, so the next run stays hidden.
        var next = RepeatWinBuffItem.Current?.Waiting > 0;
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/NextRun", next);
        if (next) MonoFun.FindTextAndSetText(BtnAccept.Node, "Text", "COLLECT & SPIN");
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        // The booking's outcome reaches the base through paid or failed, never both; the true
        // returned below does not mean success.
        Payout.Book(0, AddCoinType.RepeatWin, new() { ["EventID"] = qmAction?.eventID }, success =>
        {
            if (success) paid(null);
            else failed();
        });
        return true;
    }
}
