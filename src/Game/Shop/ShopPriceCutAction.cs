using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>Takes its event's price cut, and opens the shop unless "isOpenShop" is false.</summary>
public sealed class ShopPriceCutAction(Dict? para, Dict? log) : EventAction(para, log)
{
    [ModuleInitializer]
    internal static void Register() =>
        ActionTable.Add(nameof(ShopPriceCutAction), static (para, log) => new ShopPriceCutAction(para, log));

    protected override void Do()
    {
        if (DictionaryUtil.GetBoolByKey(para, "isOpenShop", true)) para["Result"] = "OpenShop";
        ShopManager.Instance.SetNowPriceCutInbox("ShopPriceCut", eventID);
        base.Do();
    }
}
