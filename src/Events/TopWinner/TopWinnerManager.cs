using System.Runtime.CompilerServices;
using Events.Contests;
using Game.Actions.Activities;
using Game.Actions.Conditions;

namespace Events.TopWinner;

/// <summary>Top winner: a week's race by coins won, with a chain of places to reach on the way up.</summary>
public sealed class TopWinnerManager() : ContestManager(Key)
{
    public const string Key = "TopWinner", Quest = "TopWinnerQuest", TasksMsg = "RefreshTopWinnerTaskMsg",
        ChosenMsg = "CloseTopWinnerChoice";

    QMEvent? mBonusEvent;
    float _progress;
    string? _goal;

    public static TopWinnerManager Instance => Singleton<TopWinnerManager>.getInstance();

    /// <summary>The goals, each a place to reach; empty until a difficulty is chosen.</summary>
    public List<BaseTask> mTaskList { get; private set; } = [];

    public int WinnersCount => DictionaryUtil.GetIntValue(Template, 1000, "TopWinnerData", "Winners");

    public int PlayerCount => DictionaryUtil.GetIntValue(Template, 1000, "TopWinnerData", "Players");

    public static ActivityRecordNode? Record => ActivityRecordManager.Instance.GetActivityRecordNodeByKey(Quest);

    public bool IsInDateTimeBonusEvent => mBonusEvent?.IsInDateTime() == true;

    /// <summary>The player has bought something in the bonus time.</summary>
    public bool GetBonusPanelFlag => IsInDateTimeBonusEvent && Record?.GetIntValueFromExtraDataByKey("Count") > 0;

    public BaseTask? GetCurrentTask() => mTaskList.Find(static task => task.IsTaskDoing());

    public int Collectable => mTaskList.Count(static task => task.IsTaskCollect());

    static string Screen => Record != null ? nameof(TopWinnerRankUIDialog) : nameof(TopWinnerChoiceUIDialog);

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<TopWinnerManager>(signUp: 36, spin: (18, 0));
        ConditionTable.Switch("ChoiceTopWinner", static () => Record == null);
        GameHooks.Connecting.Add(5, "top winner", static channel => channel.AddHandler(new TopWinnerPush()));
        PurchaseCompletion.Preparing.Add(10, "top winner", static deal =>
        {
            if (Instance.IsInDateTimeBonusEvent) deal.Para["ActivityType"] = Key;
        });
        ActionTable.Dialog("OpenTopWinnerDialog", static _ => new(Screen, Instance.Bundle("Main"), AtOnce: true));
        ActionTable.Dialog("OpenTopWinnerActivityDialog", static para =>
        {
            var screen = DictionaryUtil.GetIntByKey(para, "Type") switch
            {
                1 => "TopWinnerSaleDialog",
                2 => nameof(TopWinnerBonusDialog),
                3 => "TopWinnerUpToDialog",
                _ => null,
            };
            return new(screen, Instance.Bundle("Activity"));
        });
        foreach (var part in new[] { "Info", "Reward" })
            ActionTable.Dialog($"OpenTopWinner{part}Dialog", $"TopWinner{part}Dialog",
                static () => Instance.Bundle("Main"));
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) => OpenDialog(Screen, callback);

    public override void OnCreateAEventEnd(QMEvent qmEvent)
    {
        if (Utilities.CastValueInt(qmEvent.GetObjectByKeyFromPara("Type")) == 2) mBonusEvent = qmEvent;
    }

    public Dict? Room(int type) => DictionaryUtil.GetDictionaryValue(Template, "TopWinnerRoom", $"{type}");

    /// <summary>Of the room that the player is in now. A range that isn't two numbers is left out.</summary>
    public List<RankPrize> GetTopWinnerRewardItems() =>
    [
        .. from price in DictionaryUtil.GetDictionaryValue(Room(TopWinnerData.Instance.roomType), "prices") ?? []
        let region = Utilities.StringToListInt(price.Key, '-')
        where region.Count == 2
        orderby region[0]
        select new RankPrize(region[0], region[1], DictionaryUtil.GetFloatByKey(price.Value as Dict, "rate"),
            AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(price.Value as Dict, "reward"))),
    ];

    /// <summary>What a purchase in the bonus time adds to the prizes.</summary>
    public List<RankPrize> GetBonusList() =>
    [
        .. from row in DictionaryUtil.GetListValue(Template, "TopWinnerData", "Bonus")?.OfType<Dict>() ?? []
        let region = Utilities.CommaSeparateToListInt(DictionaryUtil.GetDictStringByKey(row, "Region"))
        where region.Count >= 2
        select new RankPrize(region[0], region[1], DictionaryUtil.GetFloatByKey(row, "Rate"), []),
    ];

    public float GetRateByRankInBonusItemList(int rank) =>
        GetBonusList().Find(row => row.First <= rank && rank <= row.Last)?.Rate ?? 0;

    /// <summary>How far the player has come towards the open goal, or without one towards the first place.</summary>
    public float GetCollectProgress()
    {
        if (TopWinnerData.Instance.mTopWinner is not { Points: > 0 } own) return 0;
        // The curve is that of a room of 10,000.
        if (GetCurrentTask() is not { targetNum: var target })
            return TopWinnerData.GetUserProgress(1 + (own.Rank - 1) * 10_000 / PlayerCount);
        float from = Math.Min(Math.Max(10 * (int)target, 1000), PlayerCount);
        if (target >= from) from = target + 100;
        return Math.Clamp((from - own.Rank) / (from - target), 0, 1);
    }

    /// <summary>What panel and button show: towards one goal it never falls, whoever overtakes the player.</summary>
    public float ShownProgress()
    {
        var (goal, progress) = (GetCurrentTask()?.token, GetCollectProgress());
        (_progress, _goal) = (goal == _goal ? Math.Max(_progress, progress) : progress, goal);
        return _progress;
    }

    /// <summary>Takes the reply of the choice, or of a goal's claim.</summary>
    public void OnCollectAwardResponse(Dict? reply)
    {
        ActivityRecordManager.Instance.UpdateRecordResponse(reply);
        Read(reply);
    }

    protected override void Read(Dict? reply)
    {
        if (DictionaryUtil.GetObject(reply, "topWinner") is string room) TopWinnerData.Instance.Take(room);
        if (TasksOf(reply, Quest) is not { } tasks) return;
        mTaskList = tasks;
        Stage.Current.Bus.Send(TasksMsg);
    }

    sealed class TopWinnerPush()
        : PushedText("topWinner", "topWinnerInfo", static text => TopWinnerData.Instance.Take(text));
}
