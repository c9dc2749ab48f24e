namespace Events.Bingo;

/// <summary>Coins from a chest. Like all of bingo's rewards they were paid with the call.</summary>
public class BingoGameCoinsAwardDialog : EventRewardDialog
{
    public BingoGameCoinsAwardDialog() => (pause, flyingCoins) = (1.2f, 20);

    /// <summary>The coins are written out, as in the list of levels.</summary>
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        foreach (var (slot, award) in Node.Find("ContentPanel/AwardPanel")!.Children.TakeLast(awards.Count).Zip(awards))
            if (Rewards.IsCoins(award) && award.GetCount() < 1e9) slot.Write("Text", award.GetCountInLongType());
    }

    /// <summary>Another prize, which comes next, is counted by its own dialog.</summary>
    protected override void OnPaid(Dict? reply)
    {
        var coins = Awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType());
        ComingCoins.Current.PayPrizes(coins);
        ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace("BingoGameCoinsAward", coins);
    }

    protected override void OnCollected() => OnBtnAcceptClick();

    protected virtual void OnBtnAcceptClick() => Stage.Current.Bus.Send(BingoMsg.ChestClosed, 1f);
}
