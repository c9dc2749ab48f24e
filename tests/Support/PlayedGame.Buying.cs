using Game.Shop;

namespace Support;

public sealed partial class PlayedGame
{
    /// <summary>Buys a package of coins or gems as a dialog would, and waits until the server has booked it.</summary>
    public void Buy(string sku)
    {
        Stage.Enter();
        var payment = PaymentManager.GetInstance;
        var bought = Purchases();
        PaymentManager.BuyCoins((payment.GemSkus.ContainsKey(sku) ? payment.getGemSku(sku) : payment.getSku(sku))
            ?? throw Failure($"'{sku}' isn't on sale"));
        Click("LocalStoreDialog/ContentPanel/BtnAccept");
        Until(() => Purchases() > bought);

        static int Purchases() => Game.Core.GroupConfig.purchases;
    }

    /// <summary>Taps a button that sells, and says yes to the store.</summary>
    public void Pay(string button)
    {
        Click(button);
        Click("LocalStoreDialog/ContentPanel/BtnAccept");
    }
}
