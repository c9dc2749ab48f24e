using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>The best mega win is paid again, times the tier of the purchase.</summary>
public sealed class MegaWinnerBuff() : GatheringBuff("MegaWinner", "CashCoins", "OpenMegaWinnerDialog")
{
    /// <summary>From so many bets on, the game shows either as a mega win.</summary>
    private const int MegaBets = 20;

    protected override bool PaysAfterRound => true;

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MegaWinnerBuff());

    /// <summary>
    /// No single spin or prize of a run has to be a mega win for all together to be one. Of a shared jackpot the game
    /// doesn't tell how it shows it.
    /// </summary>
    protected override long Gather(Call call, Spin spin, long sum)
    {
        var run = RunOf(call, spin);
        var mega = spin.Tier >= 2 || (run ?? Jackpots.SharedWin(call)) >= MegaBets * spin.Bet;
        return mega ? Math.Max(sum, (long)((run ?? spin.Win) * Figure(call, "MegaWinnerTier", 1))) : sum;
    }
}
