using System.Globalization;
using System.Runtime.CompilerServices;
using Engine.Graphics;
using Game.Actions;

namespace Game.Bonuses.Promotions;

/// <summary>
/// The VIP points that the new year begins with: a share of the usual ones, and a multiple of those from the event.
/// </summary>
public sealed class KickOffVIPPointManager
{
    public const string KickOffVIPPoint = nameof(KickOffVIPPoint), Share = "KickOffVIPPointPencent",
        Multiple = "KickOffVIPPointMultipler";

    int mNormalAddedVipPoint, mAddedVipPointInActivity;

    KickOffVIPPointManager() { }

    public static KickOffVIPPointManager Instance => Singleton<KickOffVIPPointManager>.getInstance();

    /// <summary>The year ends without the level that the VIP booster lends for some days.</summary>
    public static int Level => UserProfile.Instance.ownVipLevel;

    public int NormalAddedVipPoint => (int)(mNormalAddedVipPoint * Perks.Vip(Share, Level));
    public int AddedVipPointInActivity => (int)(mAddedVipPointInActivity * Perks.Vip(Multiple, Level));

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(58, "VIP kick-off", static reply => Instance.OnSignUpResponse(reply));
        // New levels and prizes bring points too.
        GameHooks.Answered.Add(7, "VIP kick-off", static r => Instance.OnBuyResponse(r.Reply), within: 2);
        ReceiveRewardRequest.Received.Add(9, "VIP kick-off", static reply => Instance.OnBuyResponse(reply), within: 2);
    }

    public void OnSignUpResponse(Dict? userData)
    {
        OnBuyResponse(userData);
        var section = QMConfig.Instant.GetDictionaryValue(KickOffVIPPoint);
        if (section == null) SharedPrefs.DeleteKey(nameof(KickOffVIPPointRuleDialog));
        if (DictionaryUtil.GetDictionaryValue(section, "EventList") is not { } entry) return;
        entry["EndTime"] = DictionaryUtil.GetLongByKey(section, "EndTime", -1);
        EventManager.Instance.CreateQMEvent(entry);
    }

    public void OnBuyResponse(Dict? userData)
    {
        if (DictionaryUtil.GetDictStringByKey(userData, "vipPointRecord") is not { Length: > 0 } text
            || Json.ParseDict(text) is not { } totals)
            return;
        mNormalAddedVipPoint = DictionaryUtil.GetIntByKey(totals, "normalAddedVipPoint");
        mAddedVipPointInActivity = DictionaryUtil.GetIntByKey(totals, "addedVipPointInActivity");
    }

    /// <summary>The label's own text is the format.</summary>
    internal static void Fill(Node dialog, string name, params object[] values)
    {
        var label = dialog.Get<Label>("ContentPanel/" + name)!;
        label.Text = string.Format(CultureInfo.InvariantCulture, label.Text, values);
    }
}
