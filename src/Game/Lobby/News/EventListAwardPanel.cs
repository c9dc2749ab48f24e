/*
 * Shows how far the player is towards the daily gift and collects it. Refresh draws everything
 * from EventListDataManager, whose state is "doing" while events are unseen, "ready" when none are
 * left and "done" once the gift is collected. The dialog calls Refresh at its start and Hit when a
 * red point arrives; a click runs Collect, and the server's reply ends in Answered.
 */
using Engine.Controls;
using Game.Actions;

namespace Game.Lobby.News;

/// <summary>The day's gift for having looked at all events.</summary>
public sealed class EventListAwardPanel : Component
{
    [Child("Box")] Node box = null!;
    [Child("BtnCollect")] Button collect = null!;
    [Child("Coins/Text")] GameNewsCoinsUI coins = null!;
    [Child("More")] MorePanelUI mMorePanelUI = null!;
    [Child("Slider")] Slider seen = null!;

    public Node Box => box;

    protected override void Created() => MonoFun.SetButtonOnClick(collect, Collect);

    public void Refresh()
    {
        var list = EventListDataManager.Instance;
        var (state, all) = (list.GetAwardAniTrigger(), list.GetValidQMEventList().Count);
        // With 5 valid events and 2 unseen, looked is 3: the slider stands at 0.6 and the text
        // reads "3/5 SEEN".
        var looked = all - list.GetHasNotShowActivityCount();
        (seen.Node.ActiveSelf, collect.Node.ActiveSelf) = (state == "doing", state == "ready");
        // An empty list counts as fully seen, which also avoids dividing zero by zero.
        seen.Value = all == 0 ? 1 : (float)looked / all;
        MonoFun.FindTextAndSetText(seen.Node, "Text", FormattableString.Invariant($"{looked}/{all} SEEN"));
        MonoFun.FindTextAndSetText(Node, "Title", state == "done" ? "NEXT GIFT" : "DAILY GIFT");
        coins.Refresh();
        mMorePanelUI.RefreshUI(EventListDataManager.GetGameNewsAwardMultiplier());
        MonoFun.FindSceneObjectAndSetActive(Node, "Time", state == "done");
        CountdownText.Start(Node, "Time", TimeUtils.ToDateTimeFromMillTimeStamp(GroupConfig.NextDay));
    }

    /// <summary>A red point has landed.</summary>
    public void Hit()
    {
        MonoFun.FindAnimatorSetTrigger(box, "", "hit");
        Refresh();
    }

    /// <summary>The coins come with the server's answer, so a failure has nothing to take back.</summary>
    void Collect()
    {
        var para = new Dict { ["gameNewsContinuous"] = GroupConfig.GetLong("gameNewsContinuous", 0) };
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.gameNewsCollect, para, showWaitingDailog: true,
            new WebRequestQMEvent().SetRequestCallBackWithOnEnd(Answered));
    }

    void Answered(Dict? reply, bool success)
    {
        if (success) UserProfile.Instance.JustSendMessage();
        // The reply may come after the panel is gone; the message above doesn't need the panel,
        // but all that follows does.
        if (!this.Exists()) return;
        // Enabled after a failure too, so that the player can try again.
        collect.Enabled = true;
        if (!success) return;
        Stage.Bus.Send(AddAmount.CollectBonus, box, PathType.Position, 10);
        MonoFun.FindAnimatorSetTrigger(box, "", "open");
        Refresh();
    }
}
