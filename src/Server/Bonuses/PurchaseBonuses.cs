using System.Runtime.CompilerServices;
using Server.Events.ExtraSpin;

namespace Server.Bonuses;

/// <summary>What promotions add to a purchase: lucky times, the double lucky wheel, and the VIP kick-off.</summary>
public sealed class PurchaseBonuses() : Feature("purchaseBonuses")
{
    private const string Lucky = "LuckyTimes", Wheel = "DoubleLuckyWheel", KickOff = "KickOffVIPPoint";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new PurchaseBonuses());
        Reasons.Set("luckytimes", static call => Unpaid.Reported(call, Lucky));
        Reasons.Set("activity", Collect);
        VipPoints.Counted += static call =>
        {
            if (KickOffRound(call) != null) CountVipPoints(call);
        };
    }

    public override void OnSignup(Call call) => CountVipPoints(call);

    public override void OnOrder(Call call, Product product, Dict promise) =>
        (promise[Lucky], promise[Wheel]) = (IsLucky(call, LuckyCount(call, product)), (long)Tier(call, product));

    public override void OnPurchase(Call call, Product product)
    {
        var (count, promise) = (LuckyCount(call, product), Purchases.Promise(call));
        if (count > 0)
        {
            State(call)["luckyRound"] = Running(call, Lucky)!.Value.Start;
            call.SetGroup("luckyPay", count);
        }
        if (count > 0 ? IsLucky(call, count) : DictionaryUtil.GetBoolByKey(promise, Lucky))
            Unpaid.Keep(call, Lucky, [Awards.Of("Coins", Purchases.BookedCoins(call))],
                "Your lucky purchase pays twice");
        if (Math.Max(Tier(call, product), DictionaryUtil.GetIntByKey(promise, Wheel)) is > 0 and var tier)
            KeepWheel(call, tier);
        CountVipPoints(call);
    }

    /// <summary>
    /// Which of the round's purchases this one would be; 0 where it doesn't count. An extra spin belongs to the package
    /// before it.
    /// </summary>
    private static long LuckyCount(Call call, Product product)
    {
        var counts = product.CoinType == "Piggy"
            || DictionaryUtil.GetDictStringByKey(product.Data, "CoinSubType") is "Shop" or "OneTimeOffer";
        if (!counts || ExtraSpins.IsOne(call) || Running(call, Lucky) is not { } round) return 0;
        return DictionaryUtil.GetLongByKey(State(call), "luckyRound") == round.Start ? call.Group("luckyPay") + 1 : 1;
    }

    private static bool IsLucky(Call call, long count) =>
        count > 0 && count % DictionaryUtil.GetIntByKey(call.World.Content.Section(Lucky), "Times", 1) == 0;

    /// <summary>Of the double lucky wheel that comes with a package; 0 for none.</summary>
    private static int Tier(Call call, Product product) => Running(call, Wheel) == null ? 0
        : DictionaryUtil.GetIntValue(call.World.Content.Section(Wheel), 0, "Packages", product.Sku, "Tap");

    /// <summary>The double lucky wheel has the common reason. It tells what it shows, then what is collected.</summary>
    private static Amount Collect(Call call)
    {
        if (call.Text("source") != Wheel) return Reasons.Drawn(call);
        if (Unpaid.Take(call, Wheel) == null) return Amount.Nothing;
        var shows = call.Body.ContainsKey("shown");
        var gems = call.Number(shows ? "shownGems" : "gems");
        var wedges = Wedges(call, DictionaryUtil.GetIntByKey(State(call), "wheelTier"), "WheelGemData");
        if (!wedges.Exists(wedge => DictionaryUtil.GetLongByKey(wedge as Dict, "Value") == gems)) gems = 0;
        if (!shows) return new(call.Number("number"), gems);
        KeepWheel(call, call.Number("shown"), gems);
        return Amount.Nothing;
    }

    /// <summary>Now and then another player is lucky.</summary>
    public override void OnListening(Call call)
    {
        if (Running(call, Lucky) is not { } round || call.World.Random.Next(8) != 0) return;
        var winner = Rivals.Of(call, Lucky, round.Start)[call.World.Random.Next(200)];
        string[] packs = ["Shop_1_99", "Shop_4_99", "Shop_9_99", "Shop_19_99"];
        var coins = call.World.Products.DefaultCoins(call, packs[call.World.Random.Next(packs.Length)]);
        call.Push(new() { ["lktInfo"] = Json.Write(new Dict(winner.Row()) { ["url"] = winner.Avatar,
            ["coins"] = coins }) });
    }

    /// <summary>The client draws what it shows, and tells it at the spin; until then this draw stands in.</summary>
    private static void KeepWheel(Call call, int tier)
    {
        double Draw(string table) =>
            DictionaryUtil.GetDoubleByKey(Rewards.Draw(call, Wedges(call, tier, table)), "Value");
        State(call)["wheelTier"] = (long)tier;
        KeepWheel(call, (long)(Draw("WheelMultiplerData") * Purchases.BookedCoins(call)), Draw("WheelGemData"));
    }

    private static void KeepWheel(Call call, long coins, double gems)
    {
        List<object?> reward = [Awards.Of("Coins", coins)];
        if (gems > 0) reward.Add(Awards.Of("Gems", gems));
        Unpaid.Keep(call, Wheel, reward, "We have spun your double lucky wheel");
    }

    /// <summary>Also after the round: a wheel may be collected past its end.</summary>
    private static List<object?> Wedges(Call call, int tier, string table) => DictionaryUtil.GetListValue(
        call.World.Content.Events[Wheel].Running, Wheel, "DoubleLuckyWheelData", $"WheelData{tier}", table) ?? [];

    private static Dict State(Call call) => call.Player.Part("purchaseBonuses");

    private static Round? Running(Call call, string key) => call.World.Calendar.RoundOf(key, call.Now) is { } round
        && call.Player.Level >= call.World.Content.Events[key].Calendar.Level ? round : null;

    /// <summary>The VIP page promises it to everyone; only its banner waits for a level.</summary>
    private static Round? KickOffRound(Call call) => call.World.Calendar.RoundOf(KickOff, call.Now);

    /// <summary>
    /// Points up to "from" are settled, those up to "start" are usual ones, and the rest are the event's.
    /// </summary>
    private static void CountVipPoints(Call call)
    {
        var (state, round) = (State(call), KickOffRound(call));
        if (DictionaryUtil.GetDictionaryValue(state, KickOff) is { } last
            && DictionaryUtil.GetLongByKey(last, "round") != round?.Start)
            Settle(call, last);
        if (round == null) return;
        if (DictionaryUtil.GetDictionaryValue(state, KickOff) is not { } count)
            state[KickOff] = count = new Dict { ["round"] = round.Value.Start, ["start"] = call.Player.VipPoints };
        var start = DictionaryUtil.GetLongByKey(count, "start");
        count["normalAddedVipPoint"] = start - DictionaryUtil.GetLongByKey(state, "from");
        count["addedVipPointInActivity"] = call.Player.VipPoints - start;
        call.Reply["vipPointRecord"] = Json.Write(count);
    }

    private static void Settle(Call call, Dict count)
    {
        // Not the one that the VIP booster may lend on the day of his return.
        var level = call.Player.GrantedVipLevel;
        long Scaled(string total, string perk) =>
            DictionaryUtil.GetLongByKey(count, total).Times(call.World.Vip.Perk(level, perk));
        var (usual, added) = (Scaled("normalAddedVipPoint", "KickOffVIPPointPencent"),
            Scaled("addedVipPointInActivity", "KickOffVIPPointMultipler"));
        State(call).Remove(KickOff);
        VipPoints.Add(call, usual + added);
        // A bonus that is paid in the next December earns none itself.
        State(call).Remove(KickOff);
        // Whoever plays past New Year has earned points for the next one by now.
        State(call)["from"] = DictionaryUtil.GetLongByKey(count, "start")
            + DictionaryUtil.GetLongByKey(count, "addedVipPointInActivity") + usual + added;
        if (usual + added <= 0) return;
        ServerEvents.Add(call, $"{KickOff}-{call.NextNumber()}", new Dict
        {
            ["Result"] = "OpenKickOffVIPPoint", ["TriggerPoint"] = "EnterApp",
            ["Para"] = new Dict
            {
                ["vipLevel"] = (long)level, ["normalAddedVipPoint"] = usual, ["addedVipPointInActivity"] = added,
                ["viplvUp"] = call.Player.GrantedVipLevel > level,
                ["year"] = (long)DateTimeOffset.FromUnixTimeMilliseconds(DictionaryUtil.GetLongByKey(count,
                    "round")).Year,
            },
        });
    }
}
