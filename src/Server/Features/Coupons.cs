using System.Globalization;
using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Server events that raise the coins of the pack which is bought with them. A plain coupon is used up by that; the
/// coupon of a ladder stays until "updateReward" trades it for that of the next step.
/// </summary>
public sealed class Coupons() : Feature("Coupon")
{
    private const string Chosen = "ShopCouponID", Used = "used";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Coupons());

    /// <summary>Gives the first coupon of the ladder that a feature's section has under "BingoGameSpecial".</summary>
    public static void StartLadder(Call call, string feature, long end) => GiveStep(call, feature, 1, end);

    public override float Promotion(Call call, Product product) =>
        Named(call, product.IsGems) is not { } coupon ? 0
        : DictionaryUtil.GetFloatValue(coupon, 0, "Para", "Coupon", "multipler") is not 0 and var share ? share
        : DictionaryUtil.GetFloatValue(coupon, 0, "Para", "inbox", "multipler");

    public override void OnPurchase(Call call, Product product)
    {
        // It raises the packages of events too, as their dialogs show, and only one of its own kind uses it up.
        if (product.CoinType is not ("CoinPack" or "Gem") || Named(call, product.IsGems) is not { } coupon) return;
        if (Step(coupon) > 0) coupon[Used] = true;
        else call.Player.Part("events").Remove((string)(call.Reply["CouponID"] = coupon["EventID"])!);
    }

    /// <summary>Answers "updateReward" for a ladder's coupon; false for any other event.</summary>
    internal static bool Climb(Call call)
    {
        var id = call.Text("EventID");
        if (call.Text("command") != "" || ServerEvents.Find(call, id) is not { } coupon || Step(coupon) == 0)
            return false;
        call.Reply["status"] = coupon.ContainsKey(Used) ? 0L : -1L;
        if (coupon.ContainsKey(Used)) Trade(call, id, coupon);
        return true;
    }

    /// <summary>Trades the steps that a closed game has left used, and chooses a ladder where the game would.</summary>
    public override void OnSignup(Call call)
    {
        foreach (var (id, coupon) in Ladders(call))
            if (coupon.ContainsKey(Used)) Trade(call, id, coupon);
        if (Ladders(call) is [var first, ..]) Offer(call, first.Id);
    }

    private static List<(string Id, Dict Coupon)> Ladders(Call call) =>
    [
        .. from id in call.Player.Part("events").Keys
           let coupon = ServerEvents.Find(call, id)
           where coupon != null && Step(coupon) > 0
           select (id, coupon),
    ];

    private static void Trade(Call call, string id, Dict coupon)
    {
        call.Player.Part("events").Remove(id);
        var feature = DictionaryUtil.GetStringValue(coupon, "", "Para", "Coupon", "feature");
        GiveStep(call, feature, Step(coupon) + 1, DictionaryUtil.GetLongByKey(coupon, "EndTime"));
    }

    private static void GiveStep(Call call, string feature, int step, long end)
    {
        var steps = DictionaryUtil.GetDictionaryValue(call.World.Content.Section(feature), "BingoGameSpecial");
        if (DictionaryUtil.GetListValue(steps, step.ToString(CultureInfo.InvariantCulture)) is not [Dict award, ..])
            return;
        var id = $"{feature}Coupon{call.NextNumber()}";
        var coupon = new Dict
        {
            ["feature"] = feature, ["index"] = (long)step,
            ["multipler"] = DictionaryUtil.GetDoubleValue(award, 0, "ExtraData", "multipler"),
        };
        var shop = new Dict { ["Type"] = "ShopCoupon" };
        ServerEvents.Add(call, id, new Dict
        {
            ["Result"] = "Empty", ["TriggerPoint"] = "AtOnce", ["EndTime"] = end,
            ["Para"] = new Dict { ["Coupon"] = coupon, ["ButtonAction"] = shop },
        });
        Offer(call, id);
    }

    /// <summary>Makes a coupon the shop's, unless that has one.</summary>
    private static void Offer(Call call, string id)
    {
        if (ServerEvents.Find(call, DictionaryUtil.GetDictStringByKey(call.Player.Group, Chosen)) == null)
            call.SetGroup(Chosen, id);
    }

    private static int Step(Dict coupon) => DictionaryUtil.GetIntValue(coupon, 0, "Para", "Coupon", "index");

    /// <summary>The one that a purchase names, else the one that the player has chosen for the shop.</summary>
    private static Dict? Named(Call call, bool gems)
    {
        var id = call.Text("CouponID") is { Length: > 0 } named
            ? named : DictionaryUtil.GetDictStringByKey(call.Player.Group, gems ? "GemsCouponID" : Chosen);
        if (ServerEvents.Find(call, id) is not { } coupon) return null;
        var para = DictionaryUtil.GetDictionaryValue(coupon, "Para") ?? [];
        return para.ContainsKey("Coupon") || DictionaryUtil.GetStringValue(para, "", "inbox", "feature") == "Coupon"
            ? coupon : null;
    }
}
