using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Gifts behind links to the game: "rs_t" names one in "rules/links". Each player gets each of them once.
/// Its coins are written as "Bonuses", in hourly bonuses.
/// </summary>
internal static class GiftLinks
{
    [ModuleInitializer]
    internal static void Register() => Routes.Add("redeemRewards", static call =>
    {
        var (id, used) = (call.Text("rs_t"), call.Player.Part("links"));
        var gift = DictionaryUtil.GetDictionaryValue(call.World.Content.Rules("links"), id);
        if (gift == null || used.ContainsKey(id))
        {
            call.Reply["code"] = 400L;
            return;
        }
        used[id] = call.Now;
        call.Reply["code"] = 200L;
        var own = (Dict)TimeMark.Resolve(gift, call.Now)!;
        if (DictionaryUtil.GetDictionaryValue(own, "Para", "ButtonAction", "Para") is { } pays
            && pays.Remove("Bonuses", out var bonuses))
            pays["Count"] = Awards.Coins(call, [Awards.Of("HCoins", Utilities.CastValueDouble(bonuses))])
                * (long)call.World.Vip.Perk(call.Player.VipLevel, "FanPageGift");
        ServerEvents.Add(call, "link-" + id, own);
    });
}
