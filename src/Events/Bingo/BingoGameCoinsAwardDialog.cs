namespace Events.Bingo;

/// <summary>Coins from a chest. Like all of bingo's rewards they were paid with the call.</summary>
public class BingoGameCoinsAwardDialog : EventRewardDialog
{
    public BingoGameCoinsAwardDialog() => (pause, flyingCoins) = (1.2f, 20);

    protected override void OnPaid(Dict? reply) =>
        ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace("BingoGameCoinsAward", Awards.FirstOrDefault(Rewards.IsCoins)?.GetCountInLongType() ?? 0);

    protected override void OnCollected() => OnBtnAcceptClick();

    protected virtual void OnBtnAcceptClick() => Stage.Current.Bus.Send(BingoMsg.ChestClosed, 1f);
}
