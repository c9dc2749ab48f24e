namespace Game.Rules;

/// <summary>
/// Coins and gems are multiplied exactly and cut to whole ones at the end, so that the game shows what the server pays.
/// A factor counts as it is written: 0.7 is seven tenths, though no float is.
/// </summary>
public static class WholeCoins
{
    public static long Times(this long coins, params ReadOnlySpan<float> factors) => (long)coins.Product(factors);

    /// <summary>Before it is cut.</summary>
    public static decimal Product(this long coins, params ReadOnlySpan<float> factors)
    {
        decimal product = coins;
        foreach (var factor in factors) product *= (decimal)factor;
        return product;
    }
}
