/*
 * Buys one configured package and calls onEnd once the purchase has ended or could not begin.
 */
using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>Sells the package of "NoAdsOffer". It ends with the purchase, however that ends.</summary>
public sealed class BuyAction(Dict? para, Dict? log) : AddAmount(para, log)
{
    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Add("BuyAction", static (para, log) => new BuyAction(para, log));
        ActionTable.Add("DealAction", static (para, log) => new DealAction(para, log));
    }

    protected override void Do()
    {
        var sku = PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", "Payment", "NoAdsOffer",
            "Sku"));
        var bus = Stage.Current.Bus;
        // Listening starts before BuyCoins, so that an end announced during that call is heard
        // too.
        bus.Listen(PaymentManager.PurchaseEndedMsg, Ended);
        // A missing package or a false from BuyCoins calls Ended directly, or the action would go
        // on waiting for the message.
        if (sku == null || !PaymentManager.BuyCoins(sku, new Dict { ["EventID"] = eventID })) Ended();

        void Ended()
        {
            bus.Forget(PaymentManager.PurchaseEndedMsg, Ended);
            onEnd();
        }
    }
}
