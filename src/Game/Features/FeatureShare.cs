using System.Globalization;
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Features.Entry;

namespace Game.Features;

/// <summary>Where a feature's banners, shop titles and scenery come from.</summary>
/// <param name="Scenery">Null for a feature that can't dress the lobby.</param>
public sealed record FeatureBundles(string Ad, string ShopTitle, string? Scenery);

/// <summary>One entry of a feature's "EventList" and the event made of it.</summary>
public sealed record FeatureEvent(string Key, Dict Entry, QMEvent Event, FeatureBundles Bundles);

/// <summary>
/// What a feature's section puts into the rest of the game: popups, banners, scenery and entry buttons.
/// </summary>
public sealed class FeatureShare
{
    /// <summary>Each event of a feature: 10 carousel ads, 20 shop titles, 30 the lobby's background.</summary>
    public static readonly HookTable<FeatureEvent> Created = new("feature event");

    readonly List<FeatureEvent> _events = [];
    readonly HashSet<string> _pendants = [];

    [ModuleInitializer]
    internal static void Register() =>
        Created.Add(10, "carousel ads", static e =>
            LobbyCarouselAdsMgr.Instance.AddBundleAds(e.Event, e.Entry, e.Bundles.Ad));

    /// <summary>The moment that a section names, if it does.</summary>
    public static DateTime? Time(Dict? section, string key) =>
        DictionaryUtil.GetLongByKey(section, key, -1) is not -1 and var stamp
            ? TimeUtils.ToDateTimeFromMillTimeStamp(stamp) : null;

    /// <param name="id">Of each event, before its place in the list.</param>
    public void CreateEvents(string key, Dict section, string id, FeatureBundles bundles, Action<QMEvent> created)
    {
        var start = DictionaryUtil.GetLongByKey(section, "StartTime", -1);
        var end = DictionaryUtil.GetLongByKey(section, "EndTime", -1);
        foreach (var (i, listed) in (DictionaryUtil.GetListValue(section, "EventList") ?? []).Index())
        {
            if (listed is not Dict entry) continue;
            if (end > 0) entry["EndTime"] = end;
            EventManager.CheckStartOffsetDict(entry, start);
            EventManager.CheckEndOffsetDict(entry, end);
            entry["EventID"] = id + i.ToString(CultureInfo.InvariantCulture);
            var made = new FeatureEvent(key, entry, EventManager.Instance.CreateQMEvent(entry), bundles);
            made.Event.FromLevel = DictionaryUtil.GetIntByKey(section, "levelLimit");
            _events.RemoveAll(known => known.Event.eventID == made.Event.eventID);
            _events.Add(made);
            created(made.Event);
            Created.Run(made);
        }
    }

    public void CreatePendants(Dict section, string bundle) =>
        PendantManager.Instance.AddIndieGamePendantList(Pendants(section), bundle, entry =>
        {
            var type = PendantManager.TypeOf(entry);
            _pendants.Add(type);
            Stage.Current.Bus.Send(LiveFeature.RefreshLevelUpQueryIndieGameMsg, type);
        });

    static List<object?>? Pendants(Dict section) => DictionaryUtil.GetListValue(section, "Pendant");

    /// <summary>Banners and shop titles live by their event's time, so they end with it.</summary>
    public void Withdraw()
    {
        foreach (var made in _events)
        {
            made.Event.EndDateTime = DateTime.MinValue;
            ThemeBGManager.Instance.RemoveThemeBG(made.Key);
        }
        foreach (var type in _pendants) PendantManager.Instance.RemoveReplacePendantItemDict(type);
        _events.Clear();
        _pendants.Clear();
    }
}
