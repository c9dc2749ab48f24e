using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Awards;
using Game.Actions.Conditions;

namespace Game.Lobby.News;

/// <summary>
/// The list of events that run, and which of them the player has looked at today. An event joins it with
/// "EventListDict" in the parameters of an entry whose action opens a dialog: "ButtonText", "Priority" and, if it
/// likes, "Icon".
/// </summary>
public sealed class EventListDataManager : Manager
{
    public const string EventListDict = "EventListDict", RefreshBtnEventsOfferUIMsg = "RefreshBtnEventsOfferUIMsg";

    const string SeenKey = "TodatHasShownActivityList", DayKey = "ActivityListDay";

    readonly OrderedDictionary<string, QMEvent> mAllQMEventList = [];

    /// <summary>What <see cref="GameNewsLevelLimitText"/> tells; -1 for none.</summary>
    public int levelLimit = -1;

    EventListDataManager() => Listen("FirstLoginInTheDayMsg", ForgetSeen);

    public static EventListDataManager Instance => Singleton<EventListDataManager>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        EventTable.Created.Add(90, "events list", static e => Instance.AddEventList(e));
        ConditionTable.Switch("HaveNews", static () => Instance.GetValidQMEventList().Count > 0);
    }

    /// <summary>Takes the place of an entry with the same id.</summary>
    public void AddEventList(QMEvent qmEvent)
    {
        if (qmEvent.IsContainParaKey(EventListDict))
            mAllQMEventList[qmEvent.eventID == "" ? Label(qmEvent) : qmEvent.eventID] = qmEvent;
    }

    /// <summary>Those that hold now, highest priority first; what the player can't enter yet comes last.</summary>
    public List<QMEvent> GetValidQMEventList() =>
    [
        .. mAllQMEventList.Values.Where(static e => e.CheckSatisfy()
            && EventManager.Instance.GetSeverEventByID(e.eventID) != null)
            .OrderBy(static e => e.IsLocked)
            .ThenByDescending(static e => e.GetIntValueByPath(EventListDict, "Priority")),
    ];

    public static string Label(QMEvent entry) =>
        entry.GetParaStringByPath(EventListDict, "ButtonText").ToUpperInvariant();

    /// <summary>An entry without a label needn't be looked at.</summary>
    public static bool CheckHasShownByActivityDailogName(string label) =>
        label == "" || Seen().Split(' ').Contains(DealDialogName(label));

    public static void AddHasShownActivityDailogName(string label)
    {
        if (CheckHasShownByActivityDailogName(label)) return;
        SharedPrefs.SetString(SeenKey, $"{Seen()}{DealDialogName(label)} ");
        Stage.Current.Bus.Send(RefreshBtnEventsOfferUIMsg);
    }

    public int GetHasNotShowActivityCount() =>
        GetValidQMEventList().Count(static e => !CheckHasShownByActivityDailogName(Label(e)));

    public int GetLevelLimit() => levelLimit;

    public static bool HasCollectTodayAward() => GroupConfig.GetBool("gameNewsCollect", false);

    /// <summary>Grows with the days in a row on which the gift was collected.</summary>
    public static float GetGameNewsAwardMultiplier() =>
        GiftFactors.GameNews(QMConfig.Instant.GetDictionaryValue("GameNews"),
            GroupConfig.GetInt("gameNewsContinuous", 0));

    public static double GetGameNewsCoins() => GetGameNewsAwardMultiplier()
        * (AwardNodeManager.GetAwardNodeFromRewardListByType(QMConfig.Instant.GetListValue("GameNews", "reward"),
            "HCoins")?.GetCount() ?? 0);

    public string GetAwardAniTrigger() =>
        HasCollectTodayAward() ? "done" : GetHasNotShowActivityCount() == 0 ? "ready" : "doing";

    static string DealDialogName(string label) => label.Replace('\n', '_').Replace(' ', '_');

    /// <summary>The labels of today, each with a space behind it.</summary>
    static string Seen()
    {
        if (SharedPrefs.GetLong(DayKey) == GroupConfig.SecondDay) return SharedPrefs.GetString(SeenKey);
        SharedPrefs.SetLong(DayKey, GroupConfig.SecondDay);
        SharedPrefs.DeleteKey(SeenKey);
        return "";
    }

    static void ForgetSeen()
    {
        SharedPrefs.DeleteKey(SeenKey);
        Stage.Current.Bus.Send(RefreshBtnEventsOfferUIMsg);
    }
}
