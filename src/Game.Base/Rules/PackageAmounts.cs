namespace Game.Rules;

/// <summary>
/// The coins and gems of a package. Client and server must agree to the coin, so both use these sums.
/// </summary>
public static class PackageAmounts
{
    /// <summary>
    /// Where the answer to a credit tells the "coins" and "gems" that the order has paid, the "goods" that events and
    /// its price have added, and whether it "isExtra": a spin on the package before it.
    /// </summary>
    public const string Booked = "booked";

    /// <summary>What a purchase credits.</summary>
    /// <param name="totalPromotion">1 plus all promotions.</param>
    /// <param name="vip">The purchase bonus of the VIP level; 0 for packages without it.</param>
    /// <param name="league">Store bonus of the league division, 1 when none applies.</param>
    public static long FinalCoins(float totalPromotion, int baseCoins, float vip, float league, float multiplier,
        long shopFactor) =>
        Floor10(Ceil(((long)baseCoins).Product(totalPromotion, 1 + vip, league, multiplier) * shopFactor));

    /// <summary>The same without activity, coupon and up-to promotions.</summary>
    public static long DefaultCoins(int baseCoins, float vip, float league, float multiplier, long shopFactor) =>
        shopFactor * Floor10(Ceil(((long)baseCoins).Product(vip + 1, league, multiplier)));

    /// <summary>The struck-through amount of offers: without the package's multiplier too.</summary>
    public static long OldCoins(int baseCoins, float vip, float league, long shopFactor) =>
        DefaultCoins(baseCoins, vip, league, 1, shopFactor);

    public static long FinalGems(float multiplier, long baseGems, float promotion) =>
        Ceil(baseGems.Product(multiplier, promotion + 1));

    /// <summary>What breaking the piggy bank pays without sale and coupon.</summary>
    /// <param name="vip">The purchase bonus of the VIP level.</param>
    public static long PiggyCoins(double factor, long pot, float vip, long shopFactor, long addCoins) =>
        addCoins + shopFactor * (long)(pot.Product(vip + 1) * (decimal)factor);

    /// <summary>The same in a sale; it is cut to whole coins once, at the end.</summary>
    public static long PiggySaleCoins(double factor, long pot, float vip, long shopFactor, long addCoins, float sale) =>
        (long)(pot.Product(vip + 1, sale) * (decimal)factor * shopFactor + addCoins);

    public static long WithCoupon(long coins, float coupon) => coupon > 0 ? coins.Times(coupon + 1) : coins;

    /// <summary>A diamond wedge of the stamp wheel, or what a golden one multiplies.</summary>
    /// <param name="info">The configuration's "StampItInfo".</param>
    /// <param name="smallest">The coins of the shop's smallest package.</param>
    public static long StampPrize(Dict? info, bool diamond, long smallest, long pool) => diamond
        ? (long)(smallest.Product(DictionaryUtil.GetFloatByKey(info, "SpecialWedgeMultiplier", 0.6f))
            + pool.Product(DictionaryUtil.GetFloatByKey(info, "SpecialPoolMultiplier", 0.2f)))
        : (long)(smallest.Product(DictionaryUtil.GetFloatByKey(info, "OrdinaryWedgeMultiplier", 0.02f))
            + pool.Product(DictionaryUtil.GetFloatByKey(info, "OrdinaryPoolMultiplier", 0.01f)));

    /// <summary>The coins of a level's bundle: a multiple of what its price buys in the smallest packages.</summary>
    /// <param name="smallest">The smallest package's <see cref="OldCoins"/>.</param>
    public static long LevelBundleCoins(float multiple, long smallest, float multiplier, float price) =>
        smallest.Times(multiple, multiplier, price);

    /// <param name="count">As the package has them.</param>
    public static long LevelBundleGems(float multiple, long count) => count.Times(multiple);

    /// <summary>Coins with a share on top, for packages that bring their own.</summary>
    public static long Raised(long coins, float more) => coins.Times(more + 1);

    /// <summary>
    /// The coins of a milestone of the purchase challenge: a multiple of what its dollars buy in the smallest packages.
    /// </summary>
    public static long ChallengeCoins(long smallest, float target, float multiple) =>
        smallest.Times(target, multiple);

    /// <summary>The seven multipliers of an extra spin.</summary>
    /// <param name="sale">Replaces them place by place.</param>
    public static List<float> ExtraSpinMultipliers(List<object?>? sale) => [.. new[] { 3, 3.5f, 4, 4.5f, 5, 7, 10 }
        .Select((usual, i) => i < sale?.Count ? (float)Utilities.CastValueDouble(sale[i]) : usual)];

    /// <summary>VIP points of a price, before the multiple of the VIP level.</summary>
    public static int VipPoints(float price) => (int)MathF.Ceiling(price) * 100;

    private static long Ceil(decimal number) => (long)Math.Ceiling(number);
    private static long Floor10(long number) => number / 10 * 10;
}
