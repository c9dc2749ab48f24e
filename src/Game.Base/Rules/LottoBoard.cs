namespace Game.Rules;

/// <summary>The lotto's costs and prizes at one level. Client and server both read them here.</summary>
/// <param name="Config">The section "BrixaLotto".</param>
public readonly record struct LottoBoard(Dict? Config, int Level)
{
    public const int Cells = 9, Centre = 4, Grand = 4;

    /// <summary>The configuration has three levels; each further one doubles the third.</summary>
    public int Key => Math.Min(Level, 2);

    float Factor => MathF.Pow(2, Level - Key);

    public int DrawPoint =>
        (int)(Utilities.CastValueInt(DictionaryUtil.GetListValue(Config, "BrixaLottoDrawPoint")
            ?.ElementAtOrDefault(Key)) * Factor);

    /// <summary>The last of so many draws takes the centre.</summary>
    public int DrawCount => DictionaryUtil.GetIntByKey(Config, "DrawCount");

    public Dict Reward(int cell)
    {
        var reward = new Dict(DictionaryUtil.GetListValue(Config, "BrixaLottoReward", $"{Key}")
            ?.ElementAtOrDefault(cell) as Dict ?? []);
        if (Level > 2 && DictionaryUtil.GetDictStringByKey(reward, "Type")
            .Contains("FantacyTravelGameBox", StringComparison.Ordinal))
            reward["Count"] = Level - 1L;
        return reward;
    }

    /// <summary>Which jackpot a cell holds, from 0 to <see cref="Grand"/>; null for any other reward.</summary>
    public int? Jackpot(int cell) =>
        Reward(cell) is var reward && Equals(reward.GetValueOrDefault("Type"), "BrixaLottoJackpot")
        ? DictionaryUtil.GetIntByKey(reward, "Index") : null;

    /// <param name="package">The coins of the shop's smallest.</param>
    public long JackpotCoins(int cell, long package) =>
        package.Times(DictionaryUtil.GetFloatByKey(Reward(cell), "Count"), Factor);
}
