using Events.Album.Model;

namespace Events.Album;

/// <summary>Packs of cards. Where the album knows the pack, the count is that of the cards in them.</summary>
public sealed class BrixaCardAward : CounterAward
{
    BrixaCardPackage? mBrixaCardPackage;
    int packageCount = 1;

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void RefreshData(Dict awardDict)
    {
        base.RefreshData(awardDict);
        packageCount = Math.Max(1, (int)Count);
        OpenPackage();
    }

    /// <summary>Awards that come with the sign-up are made before the album is known.</summary>
    BrixaCardPackage? OpenPackage()
    {
        if (mBrixaCardPackage == null && Album.Season.BrixaCardPackageDict.TryGetValue(Type, out mBrixaCardPackage))
            Count = mBrixaCardPackage.CountDisplay * packageCount;
        return mBrixaCardPackage;
    }

    public override double GetCount()
    {
        OpenPackage();
        return base.GetCount();
    }

    /// <summary>The stars that it promises, as a text.</summary>
    public string Stars => string.Concat(Enumerable.Repeat(AlbumViews.Star, Math.Clamp(GetMaxStarsDisplay(), 0, 5)));

    public override bool IsUnlock() => !Album.CheckLimitLevel();
    public override int UnlockLevel() => Album.levelLimit;
    public override string GetLockText() => $"UNLOCK AT LEVEL {UnlockLevel()}";
    public override string? GetGoodsIconUIPrefab() => "BrixaCardGood";
    public override string? GetGoodsMoreUIPrefab() => "BrixaCardGoodMoreUI";
    public override string? GetPurchaseItemUIPrefab() => "BrixaCardPurchaseItemUI";

    public string GetAwardTextGroupText2() => $"X{Utilities.AbbreviateNumberWithOneF(GetCount())}";
    public int GetMaxStarsDisplay() => OpenPackage()?.MaxStarsDisplay ?? 0;
    public int GetMaxStarsCountDisplay() => (OpenPackage()?.MaxStarsCountDisplay ?? 0) * packageCount;

    /// <summary>The colours of a kind of pack.</summary>
    public static string PaletteOf(string kind) => kind.StartsWith("Gold", StringComparison.Ordinal) ? "starsGold"
        : kind.StartsWith("Lucky", StringComparison.Ordinal) ? "album-lucky"
        : kind.LastOrDefault() switch { '2' => "stars2", '3' => "stars3", '4' or '5' => "stars4", _ => "stars1" };

    public static string SignOf(string kind) =>
        PaletteOf(kind) switch { "starsGold" => "1f451", "album-lucky" => "1f340", _ => "star" };
}
