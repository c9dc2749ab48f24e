using Game.Actions;

namespace Game.Shop;

/// <summary>Starts the purchase of the package that a parameter names.</summary>
public sealed class DealAction(Dict? para, Dict? log) : QMAction(para, log)
{
    protected override void Do()
    {
        if (PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(para, "Sku")) is { } sku)
            PaymentManager.BuyCoins(sku, new Dict { ["EventID"] = eventID });
        onEnd();
    }
}
