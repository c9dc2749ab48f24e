/*
 * Fills AwardTable by type name, mostly with factories, so that a plain award needs only a line
 * here and no class of its own. Register is a module initializer: the runtime calls it once,
 * before other code of the module runs, so nothing has to call it by hand. Names, text formats and
 * flags are set here, while the award classes work out counts and labels, as VipPointAward does
 * below.
 */
using System.Runtime.CompilerServices;
using Game.Shop;

namespace Game.Actions.Awards;

/// <summary>The kinds of awards that belong to no single event.</summary>
static class CommonAwards
{
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.AwardPicture = AwardTable.PictureOf;
        AwardTable.Add("Coins", static () => new CoinsAward());
        AwardTable.Add("Gems", static () => new GemsAward());
        AwardTable.Add("HCoins", static () => new HCoinsAward(), "coins", "Coins");
        AwardTable.Add("ABCoins", static () => new ABCoinsAward(), name: "Coins");
        AwardTable.Add("AverageBetCoins", static () => new AverageBetCoinsAward(), name: "Coins");
        AwardTable.Add("PidCoins", static () => new PidCoinsAward(), name: "Coins");
        AwardTable.Add("ShopCoins", static () => new ShopCoinsAward(), name: "Coins");
        AwardTable.Add("VipPoint", static () => new VipPointAward(), name: "VIP Points");
        AwardTable.Counter("PropsCount", name: "Items");
        foreach (var kind in new[] { "CollectAll", "HourlyBonus", "MaxBet", "RandomGame", "Wheel" })
            AwardTable.Add(kind, static () => new AwardNode());
        foreach (var kind in new[] { "DiamondStamp", "GoldenStamp", "LuckyBox" })
            AwardTable.Add(kind, new AwardKind(static () => new AwardNode(), Format: "X{0}"));
        foreach (var kind in new[] { "Coupon", "GemsCoupon", "PiggyCoupon", "ShopCoupon" })
            AwardTable.Add(kind, new AwardKind(static () => new CouponAward(), Format: "+{0}"));

        AwardTable.Add("DoubleXp",
            new AwardKind(static () => new StatusAward()) { IsReward = true, IconScale = 0.85f });
        foreach (var kind in new[] { "LevelBlast", "PowerWheel", "SuperDice" })
            AwardTable.Add(kind, new AwardKind(static () => new StatusAward()) { IsReward = true,
                IsShowPurChase = false });
        AwardTable.Status("Turbo", isReward: true);
        AwardTable.Status("OneHRSpeedy", name: "Speed", isReward: true);
        // The argument is the key of the share in ExtraData and must match the data's spelling. A
        // share of 0.25 puts "25% " before the label; zero or less adds nothing.
        AwardTable.Add("BigWinWheel", static () => new ShareAward("Multipler"), name: "Win Wheel");
        AwardTable.Add("CashBack", static () => new ShareAward("Ratio"));
        AwardTable.Status("CashBack1", name: "Cash Back");
        AwardTable.Status("MegaWinner");
        AwardTable.Add("RepeatWin", static () => new RepeatWinAward());
        // Counts days, not minutes: 2 becomes 2880 minutes, which reads "2 DAYS", and the icon
        // name ends in "_2".
        AwardTable.Add("WinnerClub", static () => new WinnerClubAward(), "trophy");
        AwardTable.Add("DoubleLuckyWheel",
            new AwardKind(static () => new MultiplierAward(), Name: "Best Wheel Wedge", Format: "+{0}"));
    }
}

/// <summary>VIP points, raised by the player's VIP level and by nothing else.</summary>
public sealed class VipPointAward : CounterAward
{
    /// <summary>Marks an entry whose count has been multiplied already.</summary>
    public const string Earned = "Earned";

    /// <summary>
    /// An entry marked Earned keeps its count, or the multiple would apply twice. Otherwise the
    /// cast drops the fraction: 5 points at 1.5 give 7.
    /// </summary>
    public override double GetCount() =>
        DictionaryUtil.GetBoolByKey(ExtraData, Earned) ? Count : (int)(Count * Terms.VipPointMultiple());
}
