namespace Game.Account;

/// <summary>
/// The game's report of a balance change, whose reply goes to every feature that spins or purchases touch.
/// </summary>
public sealed class SlotUpdataAsset : UpdataAsset
{
    public SlotUpdataAsset() => response = new SlotUpdataAssetResponse();

    public bool isSpin => reason == nameof(AddCoinType.spin);
    public bool isBuy => reason == nameof(AddCoinType.buy);
    public bool isStampCollect => reason == nameof(AddCoinType.StampIt);

    public override void Send()
    {
        if (!isSpin && showWaitingDailog) INotices.Current.OpenWaiting(5, closesItself: false, this);
        base.Send();
    }

    public sealed class SlotUpdataAssetResponse : UpdataAssetResponse
    {
        public override void DealData(BaseRequest request)
        {
            if (userData == null) return;
            var reply = new BalanceReply((SlotUpdataAsset)request, userData);
            GameHooks.Answered.Run(reply);
            (reply.Request.isSpin ? GameHooks.SpinAnswered : GameHooks.DealAnswered).Run(reply);
        }

        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            if (request.responseError != "") GameHooks.Refused.Run((SlotUpdataAsset)request);
            // What is still in the outbox hasn't failed yet: its sender waits for the server's word.
            if (!BalanceOutbox.Instance.Holds(request)) request.DoRequestCallBack(userData, false);
            INotices.Current.CloseWaiting(request);
        }
    }
}
