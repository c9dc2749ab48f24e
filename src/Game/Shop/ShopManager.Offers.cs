/*
 * Keeps the names of the day's and the week's deal, and turns an offer into events and packages.
 * ShopOfferInit reads the configuration, while RefreshShopOffer also takes an offer from its
 * caller.
 */
using Game.Actions;

namespace Game.Shop;

public sealed partial class ShopManager
{
    public const string RefreshShopOfferMsg = "RefreshShopOfferMsg";

    public string ShopDailyOfferDeal { get; private set; } = "";
    public string WeeklyDailyOfferDeal { get; private set; } = "";

    public bool HasShopDailyOffer => ShopDailyOfferDeal != "";
    public bool HasShopWeeklyOffer => WeeklyDailyOfferDeal != "";

    public void ShopOfferInit() => RefreshShopOffer(null);

    /// <summary>Takes the deals of the day and of the week, with their events and packages.</summary>
    /// <param name="offer">Null reads the section "ShopOffer".</param>
    public void RefreshShopOffer(Dict? offer)
    {
        // With neither an offer nor the section, the earlier deals stay and no message goes out.
        if ((offer ??= QMConfig.Instant.GetDictionaryValue("ShopOffer")) == null) return;
        ShopDailyOfferDeal = DictionaryUtil.GetDictStringByKey(offer, "DailyOfferDeal");
        WeeklyDailyOfferDeal = DictionaryUtil.GetDictStringByKey(offer, "WeeklyOfferDeal");
        // Sent after both deals are stored, but before their events and packages are handed over
        // below.
        Stage.Current.Bus.Send(RefreshShopOfferMsg);
        if (HasShopDailyOffer) CheckCreateEvent("DailyOfferActivity");
        if (HasShopWeeklyOffer) CheckCreateEvent("WeeklyOfferActivity");
        PaymentManager.GetInstance.AddSkus(offer);

        void CheckCreateEvent(string key)
        {
            // The ID is set on a new Dict, so the offer's own entry doesn't get it.
            if (DictionaryUtil.GetDictionaryValue(offer, key) is { } entry)
                EventManager.Instance.CreateQMEvent(new Dict(entry) { ["EventID"] = key });
        }
    }
}
