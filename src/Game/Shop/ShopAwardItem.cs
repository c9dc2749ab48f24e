/*
 * Reads a shop title's texts and priority from its configuration entry once, at construction,
 * while whether it holds is asked of the event anew each time.
 */
using Game.Actions;

namespace Game.Shop;

/// <summary>A title of the shop, shown while its event holds.</summary>
public sealed class ShopAwardItem(Dict shop, QMEvent? qmEvent)
{
    public string Key = DictionaryUtil.GetDictStringByKey(shop, "Key");
    public int Priority = DictionaryUtil.GetIntByKey(shop, "Priority");
    public string URL = DictionaryUtil.GetDictStringByKey(shop, "LinkURL");
    public string TitlePath = DictionaryUtil.GetDictStringByKey(shop, "TitlePath");
    public string BundleName = DictionaryUtil.GetDictStringByKey(shop, "BundleName");

    /// <summary>
    /// Without an event this compares null with true, which gives false.
    /// </summary>
    public bool CheckSatisfy => qmEvent?.CheckSatisfy() == true;
}
