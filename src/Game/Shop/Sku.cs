namespace Game.Shop;

/// <summary>
/// A package. Its amounts follow the promotions of the moment, so none of them is kept: screens ask
/// <see cref="PaymentManager.getSku"/> for a fresh copy each time.
/// </summary>
public sealed class Sku
{
    public string name = "";

    /// <summary>What is sold; "pigcoins" is the piggy bank's own amount.</summary>
    public string goodsName = "coins";
    public float UpTo;
    public PricePoint pricePoint;

    /// <summary>What it was sold as before a price cut.</summary>
    public PricePoint? oldPricePoint;
    public float shopPriceCutOff;
    public int _defaultCoins;
    public float defaultMultiplier = 1;
    public bool promoteByVip = true;

    /// <summary>A name of <see cref="SkuType"/>, or of a kind that only one feature knows.</summary>
    public string CoinType = nameof(SkuType.CoinPack);
    public string CoinSubType = "Normal";
    public long defaultGems;

    /// <summary>Award entries that come with it.</summary>
    public List<object?> reward = [];

    /// <summary>The order that has bought this copy; empty while it is for sale.</summary>
    public string Order { get; set; } = "";

    /// <summary>
    /// The coins that the order has paid, for what raises them afterwards. 0 when that was in an earlier run: what
    /// follows such a purchase the server has offered by itself.
    /// </summary>
    public long Paid { get; set; }

    /// <summary>The order was a spin on the package before it, known once the server has booked it.</summary>
    public bool IsExtra { get; set; }

    public Sku(PricePoint pricePoint) => this.pricePoint = pricePoint;

    /// <summary>Packages without a valid price point are left out; the first broken one ends the list.</summary>
    public static Dictionary<string, Sku> ParseSkus(Dict? skusInfo, Dictionary<string, PricePoint> pricePoints,
        Dictionary<string, List<object?>> rewardObjDict)
    {
        var skus = new Dictionary<string, Sku>();
        try
        {
            foreach (var (name, value) in skusInfo ?? [])
                if (value is Dict info && pricePoints.TryGetValue(DictionaryUtil.GetDictStringByKey(info, "PricePoint"),
                    out var point))
                    skus[name] = Parse(name, info, point, rewardObjDict.GetValueOrDefault(point.name, []));
        }
        catch (Exception e)
        {
            CloudReport.LogEvent("SkuParseError", new Dict { ["error"] = e.Message });
        }
        return skus;
    }

    static Sku Parse(string name, Dict info, PricePoint point, List<object?> more) => new(point)
    {
        name = name,
        goodsName = DictionaryUtil.GetDictStringByKey(info, "GoodsName", "coins"),
        UpTo = DictionaryUtil.GetFloatByKey(info, "UpTo"),
        _defaultCoins = DictionaryUtil.GetIntByKey(info, "BaseCoins"),
        defaultMultiplier = DictionaryUtil.GetFloatByKey(info, "Multiplier", 1),
        promoteByVip = DictionaryUtil.GetBoolByKey(info, "PromoteByVip", true),
        CoinType = DictionaryUtil.GetDictStringByKey(info, "CoinType", nameof(SkuType.CoinPack)),
        CoinSubType = DictionaryUtil.GetDictStringByKey(info, "CoinSubType", "Normal"),
        defaultGems = DictionaryUtil.GetLongByKey(info, "BaseGems"),
        reward = [.. DictionaryUtil.GetListValue(info, "Reward") ?? [], .. more],
    };

    public Sku Clone()
    {
        var copy = (Sku)MemberwiseClone();
        copy.reward = [.. reward.Select(static entry => entry is Dict dict ? dict.Copy() : entry)];
        return copy;
    }

    /// <summary>For the list of what else it brings, where the offer itself shows this kind of goods.</summary>
    public Sku Without(string kind)
    {
        var rest = Clone();
        rest.reward.RemoveAll(entry => DictionaryUtil.GetDictStringByKey(entry as Dict, "Type") == kind);
        return rest;
    }

    public float price => pricePoint.price;

    /// <summary>"$4.99"</summary>
    public string PriceText => FormattableString.Invariant($"${price}");

    /// <summary>The store's name of the product.</summary>
    public string pid => pricePoint.id;
    public float multiplier => defaultMultiplier;

    /// <summary>What a purchase credits now.</summary>
    public long finalCoins =>
        PackageAmounts.FinalCoins(totalPromotion, _defaultCoins, VipPromotion, Terms.LeagueBonus(), defaultMultiplier,
            ShopFactor);

    /// <summary>Without the promotions of activities, coupons and up-to awards.</summary>
    public long defaultCoins =>
        PackageAmounts.DefaultCoins(_defaultCoins, VipPromotion, Terms.LeagueBonus(), defaultMultiplier, ShopFactor);

    /// <summary>The struck-through amount of offers.</summary>
    public long OldCoins => PackageAmounts.OldCoins(_defaultCoins, VipPromotion, Terms.LeagueBonus(), ShopFactor);
    public long finalGems => PackageAmounts.FinalGems(defaultMultiplier, defaultGems, GemPromotion);

    static long ShopFactor => GroupConfig.levelData.shopfactor;

    public float CouponPromotion =>
        Terms.Coupon("ShopCouponID") + Math.Max(0, PaymentManager.GetInstance.PromotionRate);
    public float UptoPromotion => PaymentManager.GetShopFactor(UpTo);
    public float VipPromotion => promoteByVip ? Terms.VipBonus() : 0;
    public float GemPromotion => PaymentManager.GetInstance.GemPromotion + Terms.Coupon("GemsCouponID");
    public bool IsGemPromotion => GemPromotion > 0;

    /// <summary>Who never bought a coin pack gets the rate of the first purchase on top.</summary>
    public float totalCouponPromotion
    {
        get
        {
            var promotion = CouponPromotion + UptoPromotion;
            if (GroupConfig.hasBuyCoinPack) return promotion;
            var first = QMConfig.Instant.GetFloatValue(0, "Payment", "FirstPurChase", "Rate");
            return promotion > 0 ? first + promotion : first;
        }
    }

    public float totalPromotion =>
        (totalCouponPromotion + 1) * (CoinSubType == nameof(CoinPack.OneTimeOffer)
            ? GroupConfig.hasOneTimeOfferValue : 1);
    public float totalMultipler => defaultMultiplier * totalPromotion;
    public float offerMore => totalMultipler - 1;

    /// <summary>Struck-through dollars: what the coins would cost as the shop sells them at this price.</summary>
    public double oldPrice => OldCoins > 0 ? Math.Round((double)price * finalCoins / OldCoins, 2) : 0;

    public int vipPoint => PackageAmounts.VipPoints(price);
    public int vipPonitByVIPMultiple => (int)(vipPoint * Terms.VipPointMultiple());

    /// <summary>Whether the shop marks the package.</summary>
    public bool ComparePromotion() => UptoPromotion > 0 || CouponPromotion > 0;

    public void SetPriceCut(PriceCut? priceCut, Dictionary<string, PricePoint>? pricePoints)
    {
        if (priceCut == null || pricePoints == null) return;
        shopPriceCutOff = priceCut.Off;
        oldPricePoint = pricePoint;
        pricePoint = pricePoints.GetValueOrDefault(priceCut.PricePoint, pricePoint);
    }

    /// <summary>The award entries that belong to this kind of package.</summary>
    public List<object?> GetGoodsType(string skuType, string skuSubType) => reward.FindAll(entry =>
        DictionaryUtil.GetDictStringByKey(entry as Dict, "Type") is { Length: > 0 } type
            && GoodsTypeManager.Instance.IsCheck(type, skuType, skuSubType));

    public List<object?> GetGoodsType(SkuType skuType, string skuSubType) =>
        GetGoodsType(skuType.ToString(), skuSubType);

    /// <summary>The first award entry whose kind contains the text.</summary>
    public Dict? GetRewardItemByType(string type) =>
        reward.OfType<Dict>().FirstOrDefault(entry =>
            DictionaryUtil.GetDictStringByKey(entry, "Type").Contains(type, StringComparison.Ordinal));
}
