namespace Game.Shop;

/// <summary>
/// Which kinds of awards belong to which kinds of packages. A kind of award that isn't listed belongs to all.
/// </summary>
public sealed class GoodsTypeManager
{
    Dict goodsTypeDict = [];
    Dict? goodsSubTypeDict;

    GoodsTypeManager() { }

    public static GoodsTypeManager Instance => Singleton<GoodsTypeManager>.getInstance(needClear: false);

    public void Init()
    {
        goodsTypeDict = QMConfig.Instant.GetDictionaryValue("GoodsType") ?? goodsTypeDict;
        goodsSubTypeDict = QMConfig.Instant.GetDictionaryValue("GoodsSubType");
    }

    public bool IsCheckGoodsType(string type, string skuType) => Allows(goodsTypeDict, type, skuType);

    public bool IsCheckGoodsSubType(string type, string skuSubType) =>
        skuSubType == "" || Allows(goodsSubTypeDict, type, skuSubType);

    public bool IsCheck(string type, string skuType, string skuSubType) =>
        IsCheckGoodsType(type, skuType) && IsCheckGoodsSubType(type, skuSubType);

    static bool Allows(Dict? table, string type, string kind) =>
        table == null || !table.TryGetValue(type, out var kinds) || kinds is List<object?> list && list.Contains(kind);
}
