using System.Collections;
using System.Globalization;
using Game.Resources;

namespace Game.Actions.Activities;

/// <summary>
/// One timed promotion, as the configuration announces it: its bundles, and the events that bring its offers, pendants,
/// ads and backgrounds. What these are for is up to the steps in <see cref="ActivityTable"/>.
/// </summary>
public sealed class ActivityNode
{
    public readonly string Type;

    /// <summary>Unix milliseconds; 0 without an end.</summary>
    public readonly long EndTime;
    public readonly DateTime endTime;

    /// <summary>The activity's section of the configuration, and the part of it that names its bundles.</summary>
    public readonly Dict Config;
    public readonly Dict bundleDict;

    /// <summary>Goes at the end of every bundle's name.</summary>
    public readonly string themeName;

    public readonly BundleLoader BundleLoader = new();

    internal ActivityNode(Dict config)
    {
        Config = config;
        Type = DictionaryUtil.GetDictStringByKey(config, "Type");
        bundleDict = DictionaryUtil.GetDictionaryValue(config, Type + "Bundle") ?? [];
        themeName = DictionaryUtil.GetDictStringByKey(bundleDict, "themeName");
        EndTime = DictionaryUtil.GetLongByKey(config, "EndTime");
        endTime = TimeUtils.ToDateTimeFromMillTimeStamp(EndTime);
    }

    /// <summary>Puts up what belongs to the activity, and takes it down at the end.</summary>
    internal void Open()
    {
        ActivityTable.Opened.Run(this);
        foreach (var entry in Entries().OfType<Dict>())
        {
            entry["EndTime"] = EndTime;
            var made = new ActivityEvent(this, entry);
            ActivityTable.Entry.Run(made);
            Safely.Call(() => made.Event = EventManager.Instance.CreateQMEvent(entry), Type);
            if (made.Event != null) ActivityTable.Event.Run(made);
        }
        if (DictionaryUtil.GetDictionaryValue(Config, "DefaultOfferEvent") is { } offer)
        {
            offer["EndTime"] = EndTime;
            Safely.Call(() => EventManager.Instance.CreateQMEvent(offer), Type);
        }
        if (EndTime >= 1) Stage.Current.Routines.Start(End());
    }

    IEnumerable<object?> Entries() =>
        DictionaryUtil.GetListValue(Config, "EventList") ?? [DictionaryUtil.GetObject(Config, "Event")];

    IEnumerator End()
    {
        yield return Wait.While(IsVaild);
        ActivityTable.Ended.Run(Type);
    }

    public bool IsAllBackLoadBundleLoad() => BundleLoader.IsAllBackLoadBundleLoad();
    public bool IsVaild() => endTime >= ServerTime.Now;
    public ActivityNode? IsCheckSelf() => IsVaild() ? this : null;
    public bool IsCheckLevel() => ActivityDataManager.GetActivityLevelLimit(Type);
    public DateTime GetEndTime() => endTime;

    /// <summary>A routine that shows the time left in the text "Time" of a dialog.</summary>
    /// <param name="strFormat">With {0} for the time; empty for the usual words.</param>
    public IEnumerator SetDown(Node? obj, string strFormat = "")
    {
        var text = MonoFun.FindTextAndDoAction(obj, "Time/", null)
            ?? MonoFun.FindTextAndDoAction(obj, "ContentPanel/Time/", null);
        if (text == null) yield break;
        text.Node.ActiveSelf = true;
        for (; IsVaild() && text.Exists(); )
        {
            text.Text = string.Format(CultureInfo.InvariantCulture,
                strFormat == "" ? "Promotion Ends In: {0}" : strFormat, TimeUtils.GetRemain_Day_OR_HMSR(endTime));
            yield return Wait.Seconds(1);
        }
    }

    public string GetDialogBundle() => Themed("Dialog");
    public string GetPendantBundle() => Themed("Pendant");
    public string GetAdBundle() => Themed("Ad");
    public string GetThemeBGBundle() => Themed("BG");
    public string GetShopBundle() => Themed("Shop");

    string Themed(string key)
    {
        var bundle = DictionaryUtil.GetDictStringByKey(bundleDict, key);
        return bundle == "" || themeName == ""
            ? bundle : string.Create(CultureInfo.InvariantCulture, $"{bundle}_{themeName}");
    }
}

/// <summary>One event of an activity; <see cref="Event"/> is null while it is being prepared.</summary>
public sealed class ActivityEvent(ActivityNode node, Dict entry)
{
    public ActivityNode Node => node;
    public Dict Entry => entry;
    public QMEvent? Event { get; internal set; }

    /// <summary>The dictionaries in a list under "Para".</summary>
    public IEnumerable<Dict> ParaList(string key) =>
        DictionaryUtil.GetListValue(entry, "Para", key)?.OfType<Dict>() ?? [];
}
