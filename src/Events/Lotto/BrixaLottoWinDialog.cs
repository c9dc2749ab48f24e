namespace Events.Lotto;

/// <summary>
/// Claims cells of the board: plain rewards, or one jackpot. The server pays them from its own board.
/// </summary>
public sealed class BrixaLottoWinDialog : EventRewardDialog
{
    readonly Dict _claim = [];
    long _coins;

    /// <summary>The jackpots' titles, from the smallest up.</summary>
    public List<string> jackpots = [];

    public void RefreshReward(List<int> cells)
    {
        var board = BrixaLotto.Board;
        List<object?> reward = [.. cells.Select(BrixaLotto.Reward)];
        _claim["rewardIndex"] = cells.ConvertAll(static cell => (object?)(long)cell);
        if (board.Jackpot(cells[0]) is { } jackpot)
        {
            _coins = BrixaLotto.JackpotCoins(cells[0]);
            reward = [new Dict { ["Type"] = "Coins", ["Count"] = _coins }];
            if (jackpot == LottoBoard.Grand) _claim["isGrand"] = true;
            MonoFun.FindTextAndSetText(Node, "ContentPanel/Title", jackpots.ElementAtOrDefault(jackpot));
            MonoFun.FindTextAndSetText(Node, "ContentPanel/CoinsText", "$" + Utilities.ThousandSeparatorNumber(_coins));
        }
        Show(AwardNodeManager.RewardObjectListToAwardNode(reward));
    }

    /// <summary>A claim that fails leaves the cells won, and the board goes on.</summary>
    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        Payout.Book(_coins, AddCoinType.BrixaLotto, _claim, success =>
        {
            if (success) paid(null);
            else if (!Destroyed) ForceClose();
        });
        return true;
    }
}
