/*
 * Holds the events whose inbox feature is "PriceCut", by event ID, and finds the cut for a
 * package. GetShopPriceCutInboxByPid goes from the chosen ID to its event, from there to the
 * event's table and then to the package's entry; a step that finds nothing makes the result null.
 */
using Game.Actions;

namespace Game.Shop;

public sealed partial class ShopManager
{
    const string ShopPriceCutID = "ShopPriceCutID";

    readonly OrderedDictionary<string, QMEvent> mPriceCutInboxList = [];

    static string ChosenPriceCut => GroupConfig.GetString(ShopPriceCutID, "");

    public void AddPriceCutInboxEvent(QMEvent qmEvent)
    {
        // An event with a known ID replaces the earlier one and keeps its position, which matters
        // to the search by name, as that takes the first match.
        if (qmEvent.eventID != "" && qmEvent.GetInboxFeature() == "PriceCut")
            mPriceCutInboxList[qmEvent.eventID] = qmEvent;
    }

    public void RemoveShopPriceCutInboxEvent(string eventID) => mPriceCutInboxList.Remove(eventID);

    /// <summary>
    /// An event whose condition fails stays in the list, so it is found again once the condition
    /// holds.
    /// </summary>
    public QMEvent? GetNowShopPriceCutInboxEvent(string eventID) =>
        mPriceCutInboxList.TryGetValue(eventID, out var cut) && cut.CheckSatisfy() ? cut : null;

    /// <summary>Whether it holds or not.</summary>
    public QMEvent? GetNowShopPriceCutInboxEventByName(string name) =>
        name == "" ? null : mPriceCutInboxList.Values.FirstOrDefault(cut =>
            cut.GetParaStringByPath("inbox", "name") == name);

    public ShopPriceCutData? GetNowShopPriceCutInbox(string eventID) =>
        ShopPriceCutData.Of(GetNowShopPriceCutInboxEvent(eventID));

    public PriceCut? GetShopPriceCutInboxByPid(string sku) =>
        GetNowShopPriceCutInbox(ChosenPriceCut)?.GetPriceCutByPid(sku);

    /// <summary>The player takes a price cut: it counts at once, and the server keeps the choice.</summary>
    public void SetNowPriceCutInbox(string name, string eventID)
    {
        // Without this section only the local write is skipped; the request still goes out.
        QMConfig.Instant.GetDictionaryValue("GroupConfig")?[ShopPriceCutID] = eventID;
        new UpdateRecordRequest(new Dict { ["Name"] = name, ["Type"] = "PriceCut", ["Value"] = eventID }).Send();
        CloudReport.LogEvent(name);
    }
}
