using Game.Shop;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>One thing that a level brings, in words.</summary>
/// <param name="Icon">The name of an award's or a VIP level's icon.</param>
public sealed record LevelGift(string Icon, string Amount, string Title);

/// <summary>What dialog and note say of a new level. They only show it; the server has granted it.</summary>
public static class LevelGifts
{
    /// <summary>
    /// Events change the list of the dialog: the winner club puts its points in the place of "HourlyBonus".
    /// </summary>
    public static readonly HookTable<List<LevelGift>> Listing = new("level gifts");

    /// <summary>The player has collected this level: the missions announce themselves at theirs.</summary>
    public static readonly HookTable<int> Collected = new("level collected");

    /// <summary>
    /// What the level blast makes of the new levels' coins. Empty while none runs, or if each was raised differently.
    /// </summary>
    public static string Blast
    {
        get
        {
            var factors = Enumerable.Range(1, Levels)
                .Select(static back => GiftFactors.LevelBlast(GroupConfig.levelData.lv - back)).Distinct().ToList();
            return BuffDataManager.Instance.CheckBuffExistByKey("LevelBlast") && factors is [var factor]
                ? FormattableString.Invariant($"X{factor}") : "";
        }
    }

    /// <summary>How many levels the last spin has brought: each gives its points.</summary>
    public static int Levels => Slots.Runtime.SlotController.Current?.machineGameState?.LevelUps ?? 1;

    public static string VipPoints => Utilities.ThousandSeparatorNumber(
        (long)(Terms.VipPointMultiple() * Shop.Vip.VipConfig.GetInstance().AddVipPointOnLevelUp)
            * Levels);

    public static List<LevelGift> Of(int lv)
    {
        var hourly = UserProfile.Instance.timelyBonus;
        var wedge = QMConfig.Instant.GetListValue("HourlyBonus", "WheelData_Black1")?.FirstOrDefault() as Dict;
        List<LevelGift> gifts =
        [
            new("MaxBet", Utilities.AbbreviateNumber(BetConfig.GetInstance().MaximumBettingAtlevel(lv)), "MAX BET"),
            new("HourlyBonus", Utilities.ThousandSeparatorNumber(hourly), "HOURLY BONUS"),
            new("Wheel", Utilities.AbbreviateNumberWithOneF(DictionaryUtil.GetDoubleByKey(wedge, "Value") * hourly),
                "WHEEL BONUS"),
        ];
        if (QMConfig.Instant.GetListValue("VIP", "VIPLevelProfile")
            ?.ElementAtOrDefault(UserProfile.Instance.vipLevel) is Dict vip)
            gifts.Add(new(DictionaryUtil.GetDictStringByKey(vip, "Name"), VipPoints, "VIP POINTS"));
        Listing.Run(gifts);
        return gifts;
    }
}
