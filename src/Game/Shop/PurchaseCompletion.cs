/*
 * Takes each purchase from its result to the end: OnPurchaseComplete sends a result with a package
 * through Complete, and one without to the failure notice. Complete describes the deal in its
 * Para, lets the Preparing hooks add to that, runs the buyer's own action, has DealTable run the
 * deal, and then reports milestones. DoDealReward turns the package's goods into the list of
 * awards for the server. Register ties the class to sign-up and to PaymentManager, whose fresh
 * packages receive their stamps here.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;

namespace Game.Shop;

/// <summary>Turns the result of a purchase into credits, reports and dialogs.</summary>
public static class PurchaseCompletion
{
    /// <summary>
    /// Completes what the server is told, before the credit: 1 the piggy bank's coins, 4 the piggy challenge, 10 the
    /// top winner bonus, 20 early access, 21 VIP points.
    /// </summary>
    public static readonly HookTable<Deal> Preparing = new("deal");

    [ModuleInitializer]
    internal static void Register()
    {
        PaymentManager.onGetSku.Add(10, "stamps", OnGetSku);
        PaymentManager.addNormlParaOnBuyStart.Add(10, "place", static para => para["IsInLobby"] = IsInLobby);
        GameHooks.SignedUp.Add(8, "store", static _ => StoreListener.GetInstance().Init());
        // Entries of the reply in state "dealing" pass through OnBuySucceeded, so they reach
        // Complete like a new purchase unless Dealt or the outbox already holds their id.
        GameHooks.SignedUp.Add(71, "open orders", static reply => PaymentManager.CheckDealOrderData(reply));
    }

    static string IsInLobby => PlayContext.Current.Machine == null ? "True" : "False";

    /// <summary>
    /// OnBuySucceeded sets the package and OnBuyFailed leaves it null, which decides the branch. A
    /// cancelled purchase shows nothing, nor does a failure before the lobby has been entered, but
    /// PurchaseEndedMsg follows in these cases too.
    /// </summary>
    public static void OnPurchaseComplete(PurchaseResult result)
    {
        if (result.sku is { } sku) Complete(new(result, sku));
        else if (!result.IsCancelled && QMCross.IsEnterLobby) IPurchaseDialogs.Current.ShowFailure();
        Stage.Current.Bus.Send(PaymentManager.PurchaseEndedMsg);
    }

    /// <summary>
    /// Describe must come before Preparing, whose hooks complete the same Para, and both before
    /// DealTable. BuyAction is a delegate from the log given to BuyCoins; an order read from a
    /// sign-up reply has none and skips it. A failed deal takes its id out of Dealt, since
    /// OnBuySucceeded would otherwise ignore the order when it returns.
    /// </summary>
    static void Complete(Deal deal)
    {
        Stage.Current.Bus.Send("PurchaseSuccessMsg");
        Describe(deal);
        Preparing.Run(deal);
        if (deal.Paras.GetValueOrDefault("BuyAction") is Action<PurchaseResult> action)
            Safely.Call(() => action(deal.Result), "BuyAction");
        // Uncredited, the order stays open at the server, and the next sign-up brings it again.
        Safely.Call(() => DealTable.Run(deal), "deal " + deal.Sku.name,
            failed: () => StoreListener.GetInstance().Dealt.Remove(deal.Result.OrderId));
        // The server will sell nothing more under this cut, however late its answer comes.
        if (deal.Sku.oldPricePoint != null && deal.Para.GetValueOrDefault("PriceCutID") is string cut)
            ShopManager.Instance.RemoveShopPriceCutInboxEvent(cut);
        Report(deal.Sku);
    }

    static void Describe(Deal deal)
    {
        var (sku, para) = (deal.Sku, deal.Para);
        para["goodsName"] = sku.goodsName;
        para["price"] = (double)sku.price;
        para["sku"] = sku.name;
        para["orderid"] = deal.Result.OrderId;
        para["pricePoint"] = sku.pricePoint.name;
        foreach (var key in (ReadOnlySpan<string>)["source", "EventID"])
            if (DictionaryUtil.GetDictStringByKey(deal.Paras, key) is { Length: > 0 } value) para[key] = value;
        para["themeName"] = PlayContext.Current.Machine ?? "Lobby";
        // BuyCoins writes "coins" into each log, so an order that returns without them counts as
        // resumed.
        if (deal.Result.IsResumed) para[UpdataAsset.IsLate] = true;
        para["isWinnerClub"] = Slots.Data.SlotServices.Current.WinnerClub?.IsWinnerClubMachine ?? false;
        // Read anew, as the player may have moved since the tap, when the log got its own value.
        para["IsInLobby"] = IsInLobby;
        var coupon = sku.CoinType switch
        {
            nameof(SkuType.CoinPack) => "ShopCouponID",
            nameof(SkuType.Gem) => "GemsCouponID",
            nameof(SkuType.Piggy) => "PigCouponID",
            _ => null,
        };
        if (coupon != null && Terms.CouponEvent(coupon) is { } chosen)
        {
            // Marked as spent whatever its inbox feature, while only a "Coupon" is named to the
            // server.
            CouponManager.Instance.Spent.Add(chosen.eventID);
            if (chosen.GetInboxFeature() == "Coupon") para["CouponID"] = chosen.eventID;
        }
        // Complete reads this id back after the deal to remove the price cut from the inbox.
        if (sku is { CoinType: nameof(SkuType.CoinPack), CoinSubType: nameof(CoinPack.Shop) } && Terms.PriceCutRuns())
            para["PriceCutID"] = GroupConfig.GetString("ShopPriceCutID", "");
    }

    static void Report(Sku sku)
    {
        ThirdPartyTraceManager.Instance.TracePurchaseReport();
        var profile = UserProfile.Instance;
        // Counted first, so only the purchase that takes the count from 0 to 1 gives PA.
        if (++profile.BuyCount == 1) Milestone("PA", "T_PA", AdjustEventConstants.PA);
        if (sku.price >= 19.99f && !profile.Buy_19_99_More)
        {
            profile.Buy_19_99_More = true;
            Milestone("PB", "T_PB", AdjustEventConstants.PB);
        }
        // The prices are floats, and the f suffix matters: 19.99f differs from the double 19.99. A
        // first purchase at 19.99 gives PA, PB, T0E2 and T0E; a later one at 14.99 gives T0E
        // alone.
        if (sku.price <= 9.99f) Milestone("T0E1", null, AdjustEventConstants.T0E1);
        else if (sku.price == 19.99f) Milestone("T0E2", null, AdjustEventConstants.T0E2);
        else if (sku.price == 49.99f) Milestone("T0E3", null, AdjustEventConstants.T0E3);
        else if (sku.price == 99.99f) Milestone("T0E4", null, AdjustEventConstants.T0E4);
        Milestone("T0E", null, AdjustEventConstants.T0E);
    }

    internal static void Milestone(string name, string? key, Action second)
    {
        CloudReport.SendEventLog("af_" + name);
        second();
        if (key != null) ThirdPartyTraceManager.Instance.TraceKeyEvent(key);
    }

    /// <summary>
    /// The awards of a package as the server is to credit them. Stamps carry the coins of the purchase; VIP points and
    /// coupons go their own ways.
    /// </summary>
    public static List<object?> DoDealReward(Sku sku, long extraCoins)
    {
        var rewards = new List<object?>();
        foreach (var entry in sku.reward.OfType<Dict>())
        {
            var copy = entry.Copy();
            var type = DictionaryUtil.GetDictStringByKey(copy, "Type");
            if (type is "VipPoint" or "Coupon") continue;
            if (type is "GoldenStamp" or "DiamondStamp")
            {
                if (DictionaryUtil.GetDictionaryValue(copy, "ExtraData") is not { } extra)
                    copy["ExtraData"] = extra = [];
                extra["Count"] = extraCoins;
                // The invariant culture keeps the point in "4.99" where the device would write a
                // comma.
                if (ActivityDataManager.Instance.ActivityCheck("StampitBrixa"))
                    extra["Price"] = sku.price.ToString(CultureInfo.InvariantCulture);
            }
            rewards.Add(copy);
        }
        return rewards;
    }

    /// <summary>Packages of the kinds that take stamps come with those of their price.</summary>
    static void OnGetSku(Sku sku)
    {
        var types = GoodsTypeManager.Instance;
        if (!types.IsCheckGoodsType("GoldenStamp", sku.CoinType)
            && !types.IsCheckGoodsType("DiamondStamp", sku.CoinType))
            return;
        // Only the first entry counts; a missing or empty list leaves the package without stamps.
        if (PaymentManager.GetInstance.GetStampItByPricePointName(sku.pricePoint.name) is not [Dict stamp, ..]) return;
        // The entry belongs to the list that PaymentManager keeps for the price point, so writing
        // to it directly would alter what later packages get.
        stamp = stamp.Copy();
        stamp["Count"] = (long)GetStampitCount();
        stamp["Priority"] = 6000L;
        sku.reward.Add(stamp);
    }

    /// <summary>Stamps that one purchase gives.</summary>
    public static int GetStampitCount() =>
        ActivityDataManager.Instance.GetCheckLevel("StampitTimes")
            ? QMConfig.Instant.GetIntValue(1, "StampitTimes", "IndexCount") : 1;
}
