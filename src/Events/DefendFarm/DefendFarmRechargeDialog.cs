/*
 * Sells one shop package with raised coins when a night is over. InitUI picks the package, shows
 * the defences left and gives Sell a callback that works out the coins and writes them into the
 * dictionary passed along with the sale. A successful payment closes the dialog.
 */
namespace Events.DefendFarm;

/// <summary>
/// After a night: a package of the shop with more coins, and far more for defences that were left over.
/// </summary>
public sealed class DefendFarmRechargeDialog : TradeUIDialog
{
    const string Key = DefendFarmManager.Key;

    [Child("ContentPanel/CoinsPanel/CoinsText")] IncreaseText coinsText = null!;
    long mCoins;

    public override void InitUI()
    {
        base.InitUI();
        // Registration's MayOffer asks for a count of zero, so this showing bars further offers in
        // the same run.
        OneSessionStatistics.GetInstance().AddShowTime(Key);
        AddCloseOnClick(() =>
        {
            if (!buyed) Game.Bonuses.Neighbours.ShowNewHats(static () => { });
        });
        var (sku, defences) = (Offered(), DefendFarmManager.Instance.mDefendCount);
        if (sku != null)
        {
            Node.Get<PurChaseBenefits>("PurchaseBenefits")!.InitGoodsItem(sku, SkuType.DefendFarm);
            Node.Switch("ContentPanel/RecyclingPanel", defences > 0);
            Node.Write("ContentPanel/RecyclingPanel/Text", defences);
            if (defences == 0)
                Node.Find("ContentPanel/CoinsPanel")!.AnchoredPosition -= new System.Numerics.Vector2(0, 46);
        }
        var more = new Dict { [Key] = Key };
        Sell(Node.Get<Button>("ContentPanel/BtnAccept")!, sku, more, now =>
        {
            // For finalCoins of 1,000 the text first shows about 1,100. With defences left another
            // 1,500 is added and the text rolls to about 2,600 a second later, though the sale's
            // total is written at once.
            coinsText.SetTo(mCoins = now.finalCoins.Times(1.1f), 0.3f);
            if (defences > 0)
            {
                mCoins += now.finalCoins.Times(1.5f);
                this.After(1, OnAddCoins);
            }
            more["finalCoins"] = mCoins;
        });
    }

    /// <summary>The farm's twin of the configured package of the shop, or else of its last.</summary>
    static Sku? Offered()
    {
        var shop = QMConfig.Instant.GetListValue("Payment", "ShopPidData") ?? [];
        // A missing setting gives -1, for which ElementAtOrDefault returns null, and so the last
        // package is taken. Its twin's name has "Shop" replaced by "DefendFarm".
        var entry = shop.ElementAtOrDefault(QMConfig.Instant.GetIntValue(-1, Key, "ShopOffer")) ?? shop.LastOrDefault();
        return PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(entry as Dict,
            "Sku").Replace("Shop", Key));
    }

    void OnAddCoins()
    {
        MonoFun.FindAnimatorSetTrigger(Node, "ContentPanel/RecyclingPanel", "hit");
        AudioEntity.Instance.PlayEffect("BonusAdd");
        coinsText.SetTo(mCoins, 1);
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        // The base handler may already have removed the dialog.
        if (this.Exists()) Close();
    }
}
