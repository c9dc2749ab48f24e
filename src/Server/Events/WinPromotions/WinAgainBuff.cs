/*
 * Keeps a list of packs in the buff's state, to which each purchase adds one with its own limit.
 * Gather tops each pack up to the best win it has seen, and the base class stores the sum and
 * offers it afterwards.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>Each pack pays the best win since its purchase again, up to so many usual bets.</summary>
public sealed class WinAgainBuff() : GatheringBuff("WinAgain", "extraCoins", "OpenWinAgainRewardDialog")
{
    /// <summary>So many bets a pack may pay, or all of them together.</summary>
    private const string Most = "Most";

    private const string Packs = "packs", Won = "won";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new WinAgainBuff());

    protected override void Give(Call call, double count, Dict award)
    {
        var most = DictionaryUtil.GetDoubleValue(award, 100.0, "ExtraData", Most);
        List<object?> packs = [.. Held(call), new Dict { [Most] = most, [Won] = 0L }];
        // The base keeps only the greater single limit, so the total is written after it: with
        // packs of 100 and 50 it would leave 100, not 150. The second Tell sends the corrected
        // figure.
        base.Give(call, count, award);
        (State(call)[Packs], State(call)[Most]) = (packs, packs.Sum(Limit));
        Tell(call);
    }

    protected override long Gather(Call call, Spin spin, long sum)
    {
        var win = RunOf(call, spin) ?? spin.Win;
        foreach (var pack in Held(call).OfType<Dict>())
        {
            var won = Math.Min(win, (long)(Limit(pack) * Bets.Usual(call)));
            // Only the rise is paid: a win of 500 after one of 300 adds 200.
            var more = won - DictionaryUtil.GetLongByKey(pack, Won);
            if (more <= 0) continue;
            pack[Won] = won;
            sum += more;
        }
        return sum;
    }

    private List<object?> Held(Call call) => DictionaryUtil.GetListValue(State(call), Packs) ?? [];

    private static double Limit(object? pack) => DictionaryUtil.GetDoubleByKey(pack as Dict, Most);
}
