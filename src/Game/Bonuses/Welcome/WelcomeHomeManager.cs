/*
 * Holds the configuration and tasks of the welcome week and answers what the dialogs, the pendant
 * and the offers ask. Register hooks it to the sign-up and to later replies. OnSignUpResponse
 * merges the section, sets up bundles, events and pendants, and then reads the tasks; each later
 * reply with task data updates them and sends a message on which the views redraw. Score, taken
 * boxes and offer round are read from the activity record at each call and aren't kept here.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Awards;
using Game.Actions.Conditions;
using Game.Features;
using Game.Resources;
using Game.Shop;
using Game.Tasks;

namespace Game.Bonuses.Welcome;

/// <summary>
/// A week of tasks, gifts and offers for who is new or has been away for long. All progress is the server's.
/// </summary>
public sealed class WelcomeHomeManager
{
    /// <summary>
    /// Key names the configuration section, the reply's section and the activity record, and begins
    /// each bundle name.
    /// </summary>
    public const string Key = "WelcomeHome", OnRefreshWelcomeHomeTaskMsg = nameof(OnRefreshWelcomeHomeTaskMsg),
        OnUnlockWelcomeHomeOfferMsg = nameof(OnUnlockWelcomeHomeOfferMsg);

    /// <summary>
    /// Rounds run from 0 to 4; a record at round 5 has no offer left.
    /// </summary>
    public const int OfferRounds = 5;

    readonly BundleLoader mBundleLoader = new();
    /// <summary>
    /// Tasks of all days by id, including the node tasks that stand for the days themselves.
    /// </summary>
    readonly Dictionary<string, BaseTask> mAllDayTaskDict = [];
    Dict _section = [];

    WelcomeHomeManager() { }

    public static WelcomeHomeManager Instance => Singleton<WelcomeHomeManager>.getInstance();

    public static ActivityRecordNode? Record => ActivityRecordManager.Instance.GetActivityRecordNodeByKey(Key);

    public int mWelcomeHomeDays => DictionaryUtil.GetIntByKey(_section, "welcomeHomeDays");
    /// <summary>
    /// At least 1, so that it can be divided by.
    /// </summary>
    public int MaxScore => Math.Max(1, DictionaryUtil.GetIntByKey(_section, "MaxScore"));

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(35, "welcome home", static reply => Instance.OnSignUpResponse(reply));
        GameHooks.Answered.Add(7, "welcome home", static answer => Instance.RefreshWelcomeHomeTaskData(answer.Reply));
        ReceiveRewardRequest.Received.Add(6, "welcome home",
            static reply => Instance.RefreshWelcomeHomeTaskData(reply));
        ActionTable.Dialog("OpenWelcomeHomeMainDialog", nameof(WelcomeHomeMainDialog),
            static () => Instance.Bundle("Main"), atOnce: true);
        ActionTable.Dialog("OpenWelcomeHomeOfferDialog", nameof(WelcomeHomeOfferDialog),
            static () => Instance.Bundle("Offer"), atOnce: true);
        ConditionTable.Switch("WelcomeHomeOfferSwitch", static () => GetWelcomeHomeOfferRound() < OfferRounds);
        AwardTable.Counter("WelcomeHomeScore", "heart", "Hearts");
    }

    /// <summary>The reply's section lies over that of the configuration, key by key.</summary>
    public void OnSignUpResponse(Dict? reply)
    {
        if (QMConfig.Instant.GetDictionaryValue(Key) is not { } configured) return;
        // A copy, so that the reply's values don't get written into the shared configuration.
        _section = new(configured);
        foreach (var (key, value) in DictionaryUtil.GetDictionaryValue(reply, Key) ?? []) _section[key] = value;
        PaymentManager.GetInstance.AddSkus(configured);
        // Comes before the calls of Bundle below, which ask this loader for their names.
        mBundleLoader.SetBundleName_And_CheckLoadBundle(_section);
        var (share, bundles) = (new FeatureShare(), new FeatureBundles(Bundle("Ad"), "", null));
        // The offers have their own event list but go through the same CreateEvents. They get a
        // copy, because the main events still need the section's EventList.
        var offers = new Dict(_section) { ["EventList"] = DictionaryUtil.GetListValue(_section, "OfferEventList") };
        share.CreateEvents(Key, offers, Bundle("Offer"), bundles, static _ => { });
        share.CreateEvents(Key, _section, Bundle("Main"), bundles, static _ => { });
        share.CreatePendants(_section, Bundle("Pendant"));
        RefreshWelcomeHomeTaskData(reply);
    }

    public void RefreshWelcomeHomeTaskData(Dict? reply)
    {
        // Most replies may carry no task data; they end here and send no message.
        if (DictionaryUtil.GetDictionaryValue(reply, "task", "WelcomeHomeTask") is not { } tasks) return;
        foreach (var (id, value) in tasks)
        {
            if (value is not Dict data) continue;
            // A known task is updated in place, so a view that holds it sees the new values. Tasks
            // that a reply leaves out stay as they were.
            if (mAllDayTaskDict.TryGetValue(id, out var known)) known.RefershSpecialValue(data);
            else if (Tasks.TaskFactory.CreateTask(data, id) is { } task) mAllDayTaskDict[id] = task;
        }
        // Sent once after the whole loop, so listeners never see half of a reply.
        Stage.Current.Bus.Send(OnRefreshWelcomeHomeTaskMsg);
    }

    public string Bundle(string part) => mBundleLoader.DealThemeBundleName(Key + part);

    /// <summary>Today, counted from 0.</summary>
    public int GetWelcomeHomeDay() =>
        GroupConfig.welcomeHomeDays() is not -1 and var left ? mWelcomeHomeDays - left : 0;

    /// <summary>
    /// With 7 days of which GroupConfig reports 5 left, today is 2, the text says DAY 3/7 and 4
    /// days remain after today.
    /// </summary>
    public int GetRemainDays() => mWelcomeHomeDays - GetWelcomeHomeDay() - 1;
    public string GetNowWelcomeHomeDayText() => $"DAY {GetWelcomeHomeDay() + 1}/{mWelcomeHomeDays}";

    public static int GetWelcomeHomeScore() => Record?.GetIntValueFromExtraDataByKey("welcomeHomeScore") ?? 0;
    public static bool IsCollectDaiylyReward() => Record?.GetBoolValueFromExtraData("dailyReward") == true;
    /// <summary>
    /// Without a record this is -1, which is still below OfferRounds; WelcomeHomeOfferDialog.IsOpen
    /// therefore checks the end time too.
    /// </summary>
    public static int GetWelcomeHomeOfferRound() => Record?.GetIntValueFromExtraDataByKey("round") ?? -1;

    /// <summary>
    /// The record lists the indices of the boxes taken, not their scores.
    /// </summary>
    public static bool CheckBoxRewardIsCollect(int index) =>
        Record?.GetListValueFromExtraData("scoreReward")?.Exists(box => Utilities.CastValueInt(box) == index) == true;

    public Dict? GetBoxRewardListByIndex(int index) => At(index, "BoxRewardList") as Dict;
    public List<object?>? GetDailyRewardListByIndex(int index) => At(index, "DailyRewardList") as List<object?>;
    public string? GetSkuByIndex(int index) => At(index, "WelcomeHomeOfferSku", "Sku") as string;
    public string? GetOldSkuByIndex(int index) => At(index, "WelcomeHomeOfferSku", "OldSku") as string;
    public float GetSkuFactorByIndex(int index) => Utilities.CastValueFloat(At(index, "SkuFactor") ?? 0L);
    public float GetMoreByIndex(int index) => Utilities.CastValueFloat(At(index, "MoreList") ?? 0L);

    /// <summary>
    /// A day is found by its place among the sorted node tasks, not by an equal index: if their
    /// indices are 1, 2 and 3, day 0 is the one with index 1. Null for a day outside the list.
    /// </summary>
    public BaseTask? GetDayTaskByIndex(int day) =>
        mAllDayTaskDict.Values.Where(static task => task.parentID != "" && task.IsNodeTask())
            .OrderBy(static task => task.index).ElementAtOrDefault(day);

    /// <summary>
    /// Follows the day's child ids in their order; ids without a loaded task are dropped, so the
    /// list may be shorter than ctasks, or empty.
    /// </summary>
    public List<BaseTask> GetTasksOfDay(int day) =>
        [.. (GetDayTaskByIndex(day)?.ctasks ?? []).OfType<string>().Select(id => mAllDayTaskDict.GetValueOrDefault(id))
            .OfType<BaseTask>()];

    /// <summary>How many tasks, boxes and gifts can be collected now.</summary>
    public int CountWaiting() => (IsCollectDaiylyReward() ? 0 : 1)
        + Enumerable.Range(0, Math.Max(0, GetWelcomeHomeDay() + 1))
            .Sum(day => GetTasksOfDay(day).Count(static task => task.IsTaskCollect()))
        + Enumerable.Range(0, DictionaryUtil.GetListValue(_section, "BoxRewardList")?.Count ?? 0).Count(IsBoxReady);

    /// <summary>
    /// The exact score is enough: a box at 30 is ready with 30 hearts, until it is taken.
    /// </summary>
    public bool IsBoxReady(int index) =>
        !CheckBoxRewardIsCollect(index)
            && GetWelcomeHomeScore() >= DictionaryUtil.GetIntByKey(GetBoxRewardListByIndex(index), "Score");

    /// <summary>
    /// Gives null for a missing list or an index outside it, negative ones included, so the getters
    /// above need no range checks.
    /// </summary>
    object? At(int index, params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetListValue(_section, path)?.ElementAtOrDefault(index);
}
