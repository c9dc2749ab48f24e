/*
 * Turns a VIPLevelData into text on a node. The static Perks table pairs each perk's key with its
 * title, formatter and tip; OnAwake walks it and writes to those children that bear a key, after
 * ShowRank has drawn the icon and name. With own set, Created fills the element itself, otherwise
 * its user calls OnAwake with a level. VipMoreInfoDialog builds its rows from the same table, so
 * both agree on the keys.
 */
using System.Globalization;

namespace Game.Shop.Vip;

/// <summary>
/// Shows a VIP level: its "Icon", its name on "Level", and those perks for which it has a child with a "Text".
/// </summary>
public sealed class VipElement : Component
{
    internal sealed record Perk(string Key, string Name, Func<VIPLevelData, string> Text, string Tip);

    /// <summary>
    /// Key is a node's name as well, so it must match the screens letter for letter, also where it
    /// is spelled oddly. The order is that of the dialog's rows. Some perks are shares and some are
    /// factors: a PurchaseBonusAddition of 0.5 reads X1.5, but a DailyBonusAddition of 2 reads X2.
    /// </summary>
    internal static readonly Perk[] Perks =
    [
        new("PoinsRequired", "Points needed", static d => Grouped(d.MinPointsRequire),
            "Purchases and new levels earn VIP points. They are yours for good."),
        new("CoinPackages", "Coin packages", static d => Times(d.PurchaseBonusAddition + 1),
            "Every package of coins and the piggy bank hold this much more."),
        new("VipPoints", "VIP points", static d => Times(d.VIPPointMultiple),
            "Multiplies the VIP points of purchases, levels and prizes."),
        new("StoreBonus", "Store bonus", static d => Times(d.StoreBonus),
            "Multiplies the free coins of the store bonus."),
        new("DailyGift", "Daily gift", static d => Grouped(d.RewardsInbox),
            "At least so many coins wait in your inbox each day."),
        new("DailyBonus", "Daily bonus", static d => Times(d.DailyBonusAddition),
            "Multiplies the coins of your daily bonus."),
        new("WheelBonus", "Wheel bonus", static d => Plus(d.WheelBonusAddition),
            "Comes on top of what the mega wheel and the deal wheel pay."),
        new("FanPageGift", "Fan page gift", static d => Times(d.FanPageGift),
            "Multiplies the coins behind gift links."),
        new("CoinGift", "Coin gift", static d => Grouped(d.CoinGift),
            "A gift from a friend holds at least this many coins."),
        new("CoinGiftLimit", "Gifts a day", static d => Grouped(d.CoinGiftLimit),
            "How many of your friends send you a gift each day."),
        new("LotteryBonus", "Lottery bonus", static d => Plus(d.LotteryBonus),
            "Comes on top of what the lottery pays."),
        new("ScratchBonus", "Scratch bonus", static d => Plus(d.ScratchBonus),
            "Comes on top of what scratch cards pay."),
        new("KickOff", "Kick-off",
            static d => $"{Times(d.KickOffVIPPointMultipler)} {Plus(d.KickOffVIPPointPencent)}",
            "The kick-off multiplies your new points, and pays {0} of the earlier ones again."),
    ];

    /// <summary>Shows the level that counts for the player by itself.</summary>
    public bool own;

    protected override void Created()
    {
        if (own) OnAwake(VipConfig.GetInstance().GetCurrentVipData());
    }

    public void OnAwake(VIPLevelData? vipLevelData)
    {
        // A level outside the ladder leaves the node as it was; VipMoreInfoDialog hides it then.
        if (vipLevelData == null) return;
        ShowRank(vipLevelData);
        // A perk's child may lie directly below or under "Perks"; the direct one wins, and a perk
        // with neither is skipped.
        foreach (var perk in Perks)
            if ((Node.Find(perk.Key) ?? Node.Find("Perks/" + perk.Key)) is { } place)
                MonoFun.FindTextAndSetText(place, "Text", perk.Text(vipLevelData));
    }

    /// <summary>Only the crest and the name.</summary>
    public void ShowRank(VIPLevelData rank)
    {
        MonoFun.FindImageAndSetTexture(Node, "Icon", rank.Icon);
        MonoFun.FindTextAndSetText(Node, "Level", rank.Name.ToUpperInvariant());
    }

    static string Grouped(long number) => Utilities.ThousandSeparatorNumber(number);
    static string Times(float factor) => "X" + factor.ToString("0.##", CultureInfo.InvariantCulture);
    static string Plus(float share) => "+" + Utilities.TestPercentString(share);
}
