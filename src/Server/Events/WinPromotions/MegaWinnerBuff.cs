using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>The best mega win is paid again, times the tier of the purchase.</summary>
public sealed class MegaWinnerBuff() : GatheringBuff("MegaWinner", "CashCoins", "OpenMegaWinnerDialog")
{
    /// <summary>What the free spins have won so far, and whether that is a mega win.</summary>
    private const string Run = "run", IsMega = "runIsMega";

    /// <summary>From so many bets on, the game shows free spins as a mega win.</summary>
    private const int MegaBets = 20;

    protected override bool PaysAfterRound => true;

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MegaWinnerBuff());

    /// <summary>
    /// Free spins that are a mega win together say so with their last, which may win nothing itself. A prize may
    /// follow, and make them one alone.
    /// </summary>
    protected override long Gather(Call call, Spin spin, long sum)
    {
        var (state, win, mega) = (State(call), spin.Win, spin.Tier >= 2);
        if (spin.Cost > 0) (state[Run], state[IsMega]) = (0L, false);
        else if (spin.InFreeSpins)
        {
            state[Run] = win += DictionaryUtil.GetLongByKey(state, Run);
            state[IsMega] = mega |= DictionaryUtil.GetBoolByKey(state, IsMega) || win >= MegaBets * spin.Bet;
        }
        return mega ? Math.Max(sum, (long)(win * Figure(call, "MegaWinnerTier", 1))) : sum;
    }
}
