using Game.Actions;
using Game.Shop;

namespace Game.Account;

/// <summary>What the stamp card is worth, while its buff runs.</summary>
public sealed partial class BuffDataManager
{
    /// <summary>Set while the card shows the stamps from before the purchase.</summary>
    public bool ShowsLastStamps { get; set; }

    BuffItem? Stamps => GetBuffNodeByKey("NewStampIt");

    public bool IsReceivedStampIt() => Count("stampItList") > 3;
    public bool IsExtraStampList() => Count("extraStampList") > 0;
    public bool IsGetStampIt() => Count("stampItList") - DictionaryUtil.GetIntByKey(Stamps?.ExtraData, "lastIndex") > 0;

    public long StampItGoldCoins() => Worth("goldCoins", "OrdinaryWedgeMultiplier", 0.02f, "OrdinaryPoolMultiplier", 0.01f);
    public long StampItLastGoldCoins() => Worth("lastGoldCoins", "OrdinaryWedgeMultiplier", 0.02f, "OrdinaryPoolMultiplier", 0.01f);
    public long StampItDiamondCoins() => Worth("diamondCoins", "SpecialWedgeMultiplier", 0.6f, "SpecialPoolMultiplier", 0.2f);
    public long StampItLastDiamondCoins() => Worth("lastDiamondCoins", "SpecialWedgeMultiplier", 0.6f, "SpecialPoolMultiplier", 0.2f);
    public long GetStampItGoldCoins() => ShowsLastStamps ? StampItLastGoldCoins() : StampItGoldCoins();
    public long GetStampItDiamondCoins() => ShowsLastStamps ? StampItLastDiamondCoins() : StampItDiamondCoins();

    int Count(string list) => DictionaryUtil.GetListValue(Stamps?.ExtraData, list)?.Count ?? 0;

    /// <summary>A part of the smallest package's coins and a part of the pool, in single precision.</summary>
    long Worth(string pool, string coinsKey, float coinsPart, string poolKey, float poolPart)
    {
        if (Stamps is not { } stamps) return 0;
        var config = QMConfig.Instant;
        return (long)(config.GetFloatValue(coinsPart, "StampIt", "StampItInfo", coinsKey) * PaymentManager.GetInstance.Store_0_99 +
            config.GetFloatValue(poolPart, "StampIt", "StampItInfo", poolKey) * DictionaryUtil.GetLongByKey(stamps.ExtraData, pool));
    }
}
