/*
 * Holds the coupon events by id and, for each kind of purchase, the chosen one. Register hooks it
 * up: created events pass through the two checks into Keep, sign-up restores the choices from
 * configuration, and Terms reads multiplier and event through delegates. A choice can only name a
 * coupon already kept, so events must come before it. Whether a coupon's conditions hold is tested
 * when it is read, not when it is chosen.
 */
using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Shop;

/// <summary>The player's coupons, which are server events, and the one chosen for each kind of purchase.</summary>
public sealed class CouponManager : Manager
{
    public const string ShopCouponID = "ShopCouponID", GemsCouponID = "GemsCouponID", PigCouponID = "PigCouponID";

    readonly OrderedDictionary<string, QMEvent> mQmEventList = [];
    readonly Dictionary<string, QMEvent> mNowCouponDict = [];

    CouponManager() => Listen<string>(EventManager.RemoveServerEventMsg, OnRemoveServerEventMsg);

    public static CouponManager Instance => Singleton<CouponManager>.getInstance();

    /// <summary>
    /// The ids of those that a purchase was made with. A ladder's step is traded once, however many there were.
    /// </summary>
    public HashSet<string> Spent { get; } = [];

    [ModuleInitializer]
    internal static void Register()
    {
        EventTable.Created.Add(60, "inbox coupons", static e => Instance.CheckInboxCouponEvent(e));
        EventTable.Created.Add(70, "coupons", static e => Instance.CheckNormalCouponEvent(e));
        GameHooks.SignedUp.Add(63, "coupons", static _ => Instance.InitNowCouponDict());
        Terms.Coupon = static key => Instance.GetCouponMultiplerByKey(key);
        Terms.CouponEvent = static key => Instance.GetCouponEventByKey(key);
    }

    public void Reset()
    {
        mQmEventList.Clear();
        mNowCouponDict.Clear();
    }

    public void CheckInboxCouponEvent(QMEvent qmEvent)
    {
        if (qmEvent.GetInboxFeature() == "Coupon") Keep(qmEvent);
    }

    /// <summary>
    /// A step of a ladder needs no choosing while the shop has no other coupon; the server does the same.
    /// </summary>
    public void CheckNormalCouponEvent(QMEvent qmEvent)
    {
        if (!qmEvent.IsContainParaKey("Coupon")) return;
        Keep(qmEvent);
        // A chosen coupon whose conditions no longer hold also reads as null here, so the step
        // takes its place.
        if (qmEvent.GetIntValueByPath("Coupon", "index") > 0 && GetCouponEventByKey(ShopCouponID) == null)
            SetmNowCouponDict(ShopCouponID, qmEvent.eventID, isInit: true);
    }

    public void InitNowCouponDict()
    {
        foreach (var key in (ReadOnlySpan<string>)[PigCouponID, ShopCouponID, GemsCouponID])
            SetmNowCouponDict(key, QMConfig.Instant.GetStringValue("", "GroupConfig", key), isInit: true);
    }

    /// <param name="isInit">The server knows of the choice already.</param>
    public void SetmNowCouponDict(string key, string eventID, bool isInit = false)
    {
        // An id that isn't held is passed over in silence. That covers the empty default from
        // InitNowCouponDict, as Keep takes no empty id.
        if (key == "" || !mQmEventList.TryGetValue(eventID, out var coupon)) return;
        mNowCouponDict[key] = coupon;
        if (isInit) return;
        new UpdateRecordRequest(new Dict { ["Name"] = key, ["Type"] = "Coupon", ["Value"] = eventID }).Send();
        CloudReport.LogEvent(key, DictionaryUtil.LogData("Multiplier", coupon.GetInboxMultipler()));
    }

    public QMEvent? GetCouponEventByKey(string key) =>
        mNowCouponDict.TryGetValue(key, out var coupon) && coupon.CheckSatisfy() ? coupon : null;

    /// <summary>
    /// 0 means no coupon. GetCouponMultipler wins unless it gives 0: with 0 and an inbox value of
    /// 0.5 the result is 0.5, with 0.2 and 0.5 it is 0.2.
    /// </summary>
    public float GetCouponMultiplerByKey(string key) => GetCouponEventByKey(key) is not { } coupon ? 0
        : coupon.GetCouponMultipler() is not 0 and var share ? share : coupon.GetInboxMultipler();

    /// <summary>
    /// Among several the one kept earliest wins; keeping an id again doesn't move it in the order.
    /// </summary>
    public QMEvent? GetCouponEventByFeature(string feature) =>
        feature == "" ? null : mQmEventList.Values.FirstOrDefault(coupon => coupon.GetCouponFeature() == feature
            && coupon.CheckSatisfy());

    public bool HasInboxCounponQmEvent() => mQmEventList.Values.Any(static coupon => coupon.IsInboxEvent);

    public void OnRemoveServerEventMsg(string eventId)
    {
        // Comes before the early return, so the shop hears of events that aren't held here as
        // well.
        ShopManager.Instance.RemoveShopPriceCutInboxEvent(eventId);
        if (!mQmEventList.Remove(eventId)) return;
        // Several kinds may share one coupon, so the loop goes on after a match. Dictionary
        // permits Remove while it is being enumerated.
        foreach (var (key, coupon) in mNowCouponDict)
            if (coupon.eventID == eventId) mNowCouponDict.Remove(key);
    }

    void Keep(QMEvent coupon)
    {
        if (coupon.eventID != "" && coupon.IsInDateTime()) mQmEventList[coupon.eventID] = coupon;
    }
}
