namespace Events.MachineQuest;

/// <summary>
/// The coins of the box just opened, which the server has paid. Without a button they collect themselves.
/// </summary>
public sealed class BrixaQuestAwardDialog : EventRewardDialog
{
    const float Beat = 1.5f;

    public override void InitUI()
    {
        (pause, heldBack) = (Beat, true);
        base.InitUI();
        Show(BrixaQuestManager.Instance.GetLastTask()?.GetAwardNodeList() ?? []);
        if (BtnAccept.Node.ActiveSelf) return;
        this.After(Beat, () =>
        {
            ComingCoins.Current.PayPrizes();
            Rewards.Fly(Node.Find("ContentPanel/AwardPanel")!, Awards);
        });
        this.After(2 * Beat, ForceClose);
    }
}
