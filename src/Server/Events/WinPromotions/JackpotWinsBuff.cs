using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>Jackpots are paid again, up to "Value" bets in all; each purchase adds its own.</summary>
public sealed class JackpotWinsBuff() : GatheringBuff("JackpotWins", "coins", "OpenJackpotWinsDialog")
{
    /// <summary>How many bets are left. Each jackpot counts in those of its own spin.</summary>
    private const string Left = "left";

    protected override string Reason => "JackpotWin";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new JackpotWinsBuff());

    /// <summary>Machines book the jackpots that they pay apart from a spin under the same reason.</summary>
    protected override Amount WithoutEvent(Call call) =>
        call.World.Jackpots.NamesOwn(call) ? Reasons.Drawn(call) : Amount.Nothing;

    /// <summary>Most jackpots are won in bonus games, which are booked apart from spins.</summary>
    public override void OnDeal(Call call, string reason)
    {
        if (!call.World.Jackpots.NamesOwn(call) || call.Number("number") <= 0) return;
        var bet = call.Number("bet") is > 0 and var named ? named : Bets.Usual(call);
        OnSpin(call, new Spin(call.Text("themeName"), bet, 0, call.Number("number")));
    }

    protected override long Gather(Call call, Spin spin, long sum)
    {
        var shared = DictionaryUtil.GetDictionaryValue(call.Reply,
            "JackpotWin")?.Values.Sum(static won => Utilities.CastValueLong(won));
        var won = shared ?? Math.Clamp(call.Number("jackpotCoins"), 0, spin.Win);
        var left = Figure(call, Left, Figure(call, "Value"));
        var again = Math.Min(won, (long)Math.Round(left * spin.Bet));
        if (again < 1) return sum;
        State(call)[Left] = left - (double)again / spin.Bet;
        return sum + again;
    }

    protected override void Give(Call call, double count, Dict award)
    {
        var left = Figure(call, Left);
        base.Give(call, count, award);
        State(call)[Left] = left + DictionaryUtil.GetDoubleValue(award, 0.0, "ExtraData", "Value");
    }
}
