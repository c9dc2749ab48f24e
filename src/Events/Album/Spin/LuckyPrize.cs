namespace Events.Album.Spin;

/// <summary>What lucky spins have won. The server has booked it; it is only still to be shown.</summary>
public readonly record struct LuckyPrize(long Coins, int Normal, int Gold)
{
    public bool IsEmpty => this == default;

    public static LuckyPrize Of(Dict? result) => new(DictionaryUtil.GetLongByKey(result, "Coins"),
        DictionaryUtil.GetIntByKey(result, "Normal"), DictionaryUtil.GetIntByKey(result, "Gold"));

    public static LuckyPrize operator +(LuckyPrize a, LuckyPrize b) =>
        new(a.Coins + b.Coins, a.Normal + b.Normal, a.Gold + b.Gold);
}
