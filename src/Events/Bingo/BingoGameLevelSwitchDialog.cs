namespace Events.Bingo;

/// <summary>A level's prize, whose coins hold the addition already.</summary>
public sealed class BingoGameLevelSwitchDialog : BingoGameCoinsAwardDialog
{
    public override void InitUI()
    {
        heldBack = !BingoGameManager.Instance.mSwitchRound;
        base.InitUI();
        BingoGameManager.Instance.ResetAddition();
    }

    protected override void OnPaid(Dict? reply)
    {
        base.OnPaid(reply);
        // The round's prize, which comes next, is counted by its own dialog.
        if (heldBack) return;
        var coins = Awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType());
        ComingCoins.Current.PayPrizes(coins);
    }

    protected override void OnBtnAcceptClick()
    {
        Stage.Current.Bus.Send(BingoMsg.Balls);
        Stage.Current.Bus.Send(BingoMsg.LevelClosed);
    }
}
