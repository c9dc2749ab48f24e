/*
 * Counts the shown pool up towards the real one over 90 seconds, and restarts that count whenever
 * the pool grows. Each shown value is stored in TopWinnerData, so another counter can carry on
 * from it. The rank is written separately, on its own message.
 */
using Game.Lobby;

namespace Events.TopWinner;

/// <summary>The race's banner: its growing pool, how many win, and the player's place.</summary>
public sealed class AdTopWinnerUI : AdItemUI
{
    const float RollSeconds = 90;

    [Child("Coins")] IncreaseText coins = null!;

    static TopWinnerData Data => TopWinnerData.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(TopWinnerData.PoolMsg, Roll);
        Listen(TopWinnerData.RankMsg, ShowRanks);
        ShowRanks();
    }

    protected override void Started()
    {
        base.Started();
        coins.SetTo(Data.GetDisplayCoins(), 0);
        coins.onUpdated = static shown => Data.topWinnerDisplayCoins = shown;
        Roll();
    }

    void Roll()
    {
        // There is no pool before the player has a room.
        coins.Node.ActiveSelf = Data.topWinnerCoins > 0;
        // A counter still at 0 had no pool before. With nothing shown elsewhere it starts at 95
        // percent: 950,000 for a pool of 1,000,000.
        if (coins.display == 0) coins.SetTo(Data.GetDisplayCoins(), 0);
        coins.SetTo(Data.topWinnerCoins, RollSeconds);
    }

    void ShowRanks()
    {
        var race = TopWinnerManager.Instance;
        MonoFun.FindTextAndSetText(Node, "Winner", FormattableString.Invariant($"{race.WinnersCount}"));
        MonoFun.FindTextAndSetText(Node, "Rank",
            TopWinnerManager.Record == null || Data.mTopWinner is not { } own ? "- -"
            : own.Rank > race.PlayerCount ? "NOT RANK" : FormattableString.Invariant($"{own.Rank}"));
    }
}
