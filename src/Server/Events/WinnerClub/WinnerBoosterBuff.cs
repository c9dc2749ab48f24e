using System.Runtime.CompilerServices;
using Server.Events.WinPromotions;

namespace Server.Events.WinnerClub;

/// <summary>For some seconds each win is worth a share more. Members get one with a level or a purchase.</summary>
public sealed class WinnerBoosterBuff() : GatheringBuff("WinnerBooster", "extraCoins", "OpenWinnerBoosterRewardDialog")
{
    private const string Offered = "winnerBoosterOffer";

    /// <summary>Milliseconds that were left when it was given, until the first spin after that.</summary>
    private const string Unplayed = "unplayed";

    protected override long Unit => 1000;

    protected override string Reason => "RushWinnerBooster";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new WinnerBoosterBuff());

    public override void OnSpin(Call call, Spin spin)
    {
        base.OnSpin(call, spin);
        // The Ultra Bet brings a level every few spins: their boosters would never end.
        if (spin.LevelUps > 0 && spin.Cost <= WinnerClubEvent.HighestBet(call)) Offer(call);
    }

    public override void OnPurchase(Call call, Product product)
    {
        if (product.CoinType != Key) Offer(call);
    }

    protected override void Give(Call call, double count, Dict award)
    {
        Begin(call);
        base.Give(call, count, award);
        State(call)[Unplayed] = Buffs.RunsUntil(call, Key) - call.Now;
    }

    /// <summary>Who takes it from the inbox may not come to the reels before its seconds would be over.</summary>
    protected override void Settle(Call call)
    {
        if (!State(call).ContainsKey(Unplayed)) base.Settle(call);
    }

    protected override void Count(Call call, Spin spin)
    {
        if (Begin(call)) Tell(call);
        base.Count(call, spin);
    }

    /// <summary>Its seconds are for the reels: those that windows stood before them at first don't count.</summary>
    private bool Begin(Call call)
    {
        if (!State(call).Remove(Unplayed, out var left)) return false;
        State(call)[End] = call.Now + (long)left!;
        return true;
    }

    protected override long Gather(Call call, Spin spin, long sum) =>
        sum + (long)(spin.Win * Figure(call, "Multipler"));

    /// <summary>One waits at a time.</summary>
    private void Offer(Call call)
    {
        if (!WinnerClubEvent.IsMember(call) || call.World.Calendar.RoundOf(Key, call.Now) == null) return;
        var last = DictionaryUtil.GetDictStringByKey(call.Player.State, Offered);
        if (ServerEvents.Find(call, last) is { } waiting)
        {
            ServerEvents.Tell(call, waiting);
            return;
        }
        var id = $"{Key}{call.NextNumber()}";
        call.Player.State[Offered] = id;
        Rewards.Offer(call, id, "OpenWinnerBoosterMainDialog", "AddWinnerBooster,EnterApp,",
            DictionaryUtil.GetListValue(call.World.Content.Section(Key), "Free") ?? []);
    }
}
