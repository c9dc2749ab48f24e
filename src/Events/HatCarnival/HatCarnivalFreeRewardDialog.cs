namespace Events.HatCarnival;

/// <summary>Collects the free rewards, and offers the paid track with what it would bring now.</summary>
public sealed class HatCarnivalFreeRewardDialog : HatCarnivalCollectDialog
{
    protected override string[] Tracks => [HatCarnivalManager.Free];

    public override void InitUI()
    {
        base.InitUI();
        AwardRow.Fill(Node, "ContentPanel/FreeItem/AwardPanel", Summed(Due(HatCarnivalManager.Free)));
        AwardRow.Fill(Node, "ContentPanel/PayItem/AwardPanel", Summed(Due(HatCarnivalManager.Pay)));
        HatCarnivalBtnUnlock.Sell(Node.Find("ContentPanel")!, OnPaymentSucceededMsg);
    }

    /// <summary>The purchase goes on with the dialog of both tracks.</summary>
    void OnPaymentSucceededMsg(PurchaseResult purchaseResult) => this.Living()?.Close();
}
