using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>The best mega win is paid again, times the tier of the purchase.</summary>
public sealed class MegaWinnerBuff() : GatheringBuff("MegaWinner", "CashCoins", "OpenMegaWinnerDialog")
{
    /// <summary>What the free spins have won so far, and the respins that are shown as one win.</summary>
    private const string Run = "run", Respins = "respins";

    /// <summary>From so many bets on, the game shows either as a mega win.</summary>
    private const int MegaBets = 20;

    protected override bool PaysAfterRound => true;

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new MegaWinnerBuff());

    /// <summary>No single spin or prize of a run has to be a mega win for all together to be one.</summary>
    protected override long Gather(Call call, Spin spin, long sum)
    {
        var (state, win, mega) = (State(call), spin.Win, spin.Tier >= 2);
        if (spin.Cost > 0) (state[Run], state[Respins]) = (0L, 0L);
        else if (spin.InFreeSpins || call.Flag("isRespinSum"))
        {
            var run = spin.InFreeSpins ? Run : Respins;
            state[run] = win += DictionaryUtil.GetLongByKey(state, run);
            mega |= win >= MegaBets * spin.Bet;
        }
        return mega ? Math.Max(sum, (long)(win * Figure(call, "MegaWinnerTier", 1))) : sum;
    }
}
