using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>Each jackpot is paid again, up to "Value" bets.</summary>
public sealed class JackpotWinsBuff() : GatheringBuff("JackpotWins", "coins", "OpenJackpotWinsDialog")
{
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
        return sum + Math.Min(won, (long)(Figure(call, "Value") * spin.Bet));
    }
}
