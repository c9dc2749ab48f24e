/*
 * Holds the club's settings and the day's tasks, and opens the club's dialogs. ParseIndieGameData
 * reads the settings and a first task list. Later lists arrive through OnUpdateAsset or
 * UpdateStatus, and both end in OnSpinUpdateTask, which compares the old list with the new one and
 * tells the screens by messages. Membership is not stored here but read from the buff each time,
 * so CheckSlotPendant has to be called again when the scene changes.
 */
using System.Collections;
using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>
/// The club's settings, machines and tasks. Membership is the buff "WinnerClub", and the points are in the player's
/// record: both are the server's.
/// </summary>
public sealed class WinnerClubManager : IndieGame_T20, IWinnerClub
{
    public const string Key = "WinnerClub", OnUpdataTaskMsg = "OnUpdataTaskMsg", OnCreateTaskMsg = "OnCreateTaskMsg",
        OnMessageContentMsg = "OnMessageContentMsg", Travel = "FantacyTravelGame";

    const string LastWinnerClubMachine = "LastWinnerClubMachine", TaskName = "WinnerClubTask";

    /// <summary>What the tasks bring for a day.</summary>
    static readonly string[] Boosters = ["LevelUpFaster", "DailyRewardBooster"];

    List<BaseTask> winnerClubTaskList = [];
    /// <summary>
    /// In the order of the settings. MachineList sorts a copy: false comes before true and the sort
    /// is stable, so A, B, C with B played last gives B, A, C.
    /// </summary>
    List<string> _MachineList = [];
    /// <summary>
    /// Null until the settings are read; kept because the same entries are needed to take the
    /// pendants away again.
    /// </summary>
    List<object?>? slotPendant;
    Dict PointDict = [];
    /// <summary>
    /// The floor of customBet. With a usual top bet of 1,000,000 and the multiplier 0.01 the share
    /// is 10,000, so a lockBet of 50,000 wins.
    /// </summary>
    long lockBet;
    float maxBetMultipler = 0.01f;

    /// <summary>The player has accepted the welcome, and wants to see the club.</summary>
    public bool IsOpenMainDialog;

    /// <summary>
    /// Private, as the one instance comes from the singleton. Creating it also starts the watch
    /// over each booster.
    /// </summary>
    WinnerClubManager()
    {
        Listen("OnSceneInit", () =>
        {
            if (IsRunning && IsGameValid()) WinnerClubPanel.Furnish();
        });
        foreach (var booster in Boosters) Run(GoOn(booster));
    }

    public static WinnerClubManager Instance => Singleton<WinnerClubManager>.getInstance();

    /// <summary>Whether the travel board wants to be shown to a member; that event sets it.</summary>
    public static Func<bool> CanGuide { get; set; } = static () => false;

    public static BuffItem? Membership => BuffDataManager.Instance.GetBuffNodeByKey(Key);

    /// <summary>
    /// Set as a scene is left, for the scene to come; the pendants, the stored bet and the home
    /// button go by it.
    /// </summary>
    public bool IsWinnerClubMachine { get; set; }

    public int betUpOffet { get; private set; } = 5;

    public int betDownOffet { get; private set; } = 5;

    public int totalSpinCount { get; private set; }

    public int pointCount { get; private set; }

    /// <summary>Days of membership for a full bar of points.</summary>
    public int buffTime { get; private set; }

    public int levelPoint => GetPointCount(nameof(WinnerClubPlayType.Level));

    /// <summary>One bet for all machines, the club's too.</summary>
    public long customBet => Math.Max(lockBet, BetConfig.GetInstance().GetUsualMaxBet().Times(maxBetMultipler));

    /// <summary>The one that was played last stands first.</summary>
    public List<string> MachineList => [.. _MachineList.OrderBy(name => name != GetLastMachineName())];

    int IWinnerClub.levelLimit => levelLimit;

    bool IWinnerClub.IsExpired => IsIndieGameExpire();

    public static bool IsHaveWinnerClubMemeber() => Membership != null;

    /// <summary>A weaker booster may follow the one that has ended: the server knows.</summary>
    static IEnumerator GoOn(string booster)
    {
        // Each round waits for the booster to begin, then to end, and only then asks. Without the
        // first wait, a missing booster would send requests over and over.
        while (true)
        {
            yield return Wait.Until(() => BuffDataManager.Instance.CheckBuffExistByKey(booster));
            yield return Wait.Until(() => !BuffDataManager.Instance.CheckBuffExistByKey(booster));
            new BuffRequest().Send();
        }
    }

    /// <summary>
    /// 0 and 1 give "0DAY" and "1DAY", 3 gives "3DAYS".
    /// </summary>
    public static string Days(long days) => days < 2 ? $"{days}DAY" : $"{days}DAYS";

    public override string GetIndieGame_Key() => Key;

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        // Without a section the club keeps the state it had, locked or not.
        if (Section(QMConfig.Instant.Data, Key) is not { } section) return null;
        levelLimit = DictionaryUtil.GetIntByKey(section, "levelLimit", -1);
        SetBundleName_And_CheckLoadBundle(Section(section, "WinnerClubBundle") ?? []);
        slotPendant = DictionaryUtil.GetListValue(section, "SlotPendant");
        CheckCreateEvent(section);
        CheckPendant(section);
        ParseAddition(section);
        ParseWinnerClubTask(reply);
        // Needs the pendant list read above.
        CheckSlotPendant();
        // Set last, once the settings are in place; other code takes it as leave to use the club.
        IsUnlock = true;
        return section;
    }

    void ParseAddition(Dict section)
    {
        lockBet = DictionaryUtil.GetLongByKey(section, "Bet");
        // The value in force is the fallback here, so a reply without the key changes nothing. The
        // counts below have no such fallback.
        betUpOffet = DictionaryUtil.GetIntByKey(section, "BetUpOffet", betUpOffet);
        betDownOffet = DictionaryUtil.GetIntByKey(section, "BetDownOffet", betDownOffet);
        maxBetMultipler = DictionaryUtil.GetFloatByKey(section, "MaxBetMultipler", maxBetMultipler);
        totalSpinCount = DictionaryUtil.GetIntByKey(section, "TotalSpinCount");
        pointCount = DictionaryUtil.GetIntByKey(section, "PointCount");
        buffTime = DictionaryUtil.GetIntByKey(section, "BuffTime");
        PointDict = Section(section, "PointSource") ?? [];
        // A missing list keeps the machines known so far; entries that are not strings are
        // dropped.
        _MachineList = [.. DictionaryUtil.GetListValue(section, "MachineList")?.OfType<string>() ?? _MachineList];
    }

    /// <summary>The server always sends the whole day's list.</summary>
    bool ParseWinnerClubTask(Dict? reply)
    {
        // False means that the reply has no list, and the old tasks stay. An empty list does
        // replace them.
        if (DictionaryUtil.GetListValue(reply, "task", TaskName) is not { } tasks) return false;
        winnerClubTaskList = [.. tasks.OfType<Dict>().Select(static t => TaskFactory.CreateTask(t)).OfType<BaseTask>()];
        return true;
    }

    // The club has no game cards; what a change of balance brings it is read by OnUpdateAsset.
    public override void OnSpinResponse(Dict? reply) { }

    public override void OnDealResponse(Dict? reply) { }

    public override void OnReceiveReward(Dict? reply) { }

    public void OnUpdateAsset(Dict? reply)
    {
        foreach (var notice in DictionaryUtil.GetListValue(reply, Key)?.OfType<Dict>() ?? [])
            Stage.Current.Bus.Send(OnMessageContentMsg, DictionaryUtil.GetDictStringByKey(notice, "Content"));
        // Runs for a reply without notices too, since tasks come under a key of their own.
        OnSpinUpdateTask(reply);
    }

    void OnSpinUpdateTask(Dict? reply)
    {
        // Both must be read before the parse, which replaces the list they are taken from.
        var (first, done) = (winnerClubTaskList.FirstOrDefault()?.token, GetDoneTaskCount());
        if (!ParseWinnerClubTask(reply)) return;
        // Going from 2 done to 3 shows a prize. A fresh list that falls from 5 to 0 does not.
        if (GetDoneTaskCount() > done) Stage.Current.Routines.Start(ShowPrize());
        Stage.Current.Bus.Send(OnUpdataTaskMsg);
        // The first task's token stands for the whole list: another token means new tasks, not
        // just progress.
        if (winnerClubTaskList.FirstOrDefault()?.token != first) Stage.Current.Bus.Send(OnCreateTaskMsg);
    }

    /// <summary>A task pays with the spin that ends it, and no dialog follows.</summary>
    static IEnumerator ShowPrize()
    {
        // Holds the new balance back until play rests, so that it does not show in the middle of a
        // spin.
        yield return Wait.Until(PlayContext.Rests);
        UserProfile.Instance.JustSendMessage();
        UserProfile.Instance.JustSendMessageGems();
    }

    public override void UpdateStatus()
    {
        // One request at a time; a call while one is under way is dropped.
        if (IsUpdateStatusing) return;
        IsUpdateStatusing = true;
        new UpdateStatusRequest("task", [TaskName], new RequestCallback((reply, success) =>
        {
            // Cleared before the result is looked at, so neither a failed request nor an error in
            // the parse blocks the next update.
            IsUpdateStatusing = false;
            if (success) Guard(() => OnSpinUpdateTask(reply));
        })).Send();
    }

    /// <summary>A member has buttons of their own, on the club's machines alone.</summary>
    public void CheckSlotPendant()
    {
        // Both conditions count: a member on an ordinary machine loses the club's pendants just as
        // a guest does.
        if (!IsHaveWinnerClubMemeber() || !IsWinnerClubMachine)
        {
            slotPendant?.ForEach(static entry =>
                PendantManager.Instance.RemoveReplacePendantItemDict(PendantManager.TypeOf(entry as Dict)));
            return;
        }
        // The message goes out for each entry by its type, so that its button can be refreshed.
        PendantManager.Instance.AddIndieGamePendantList(slotPendant, GetGamePendantBundleName(), static entry =>
            Stage.Current.Bus.Send(RefreshLevelUpQueryIndieGameMsg, PendantManager.TypeOf(entry)));
    }

    public int GetPointCount(string playType) => DictionaryUtil.GetIntByKey(PointDict, playType);

    public List<BaseTask> GetTaskList() => winnerClubTaskList;

    public int GetDoneTaskCount() => winnerClubTaskList.Count(static task => task.IsTaskDone());

    /// <summary>
    /// Stops at the first open task: done, done, open, done gives the second. Null when the first
    /// is open or the list is empty.
    /// </summary>
    public BaseTask? GetLastDoneTask() =>
        winnerClubTaskList.TakeWhile(static task => task.IsTaskDone()).LastOrDefault();

    /// <summary>
    /// Read and written as an encrypted pair; changing one side alone would make the stored name
    /// unreadable.
    /// </summary>
    public string GetLastMachineName() => SlotServices.Current.Store.GetStringDecrypt(LastWinnerClubMachine);

    public void SetLastMachineName(string name) =>
        SlotServices.Current.Store.SetStringEncrypt(LastWinnerClubMachine, name);

    /// <summary>Writes points over the points for a card on a bar.</summary>
    public void ShowPoints(Node screen, string bar, int points)
    {
        // 150 points of 600 set the bar to 0.25 and write "150/600". The divisor is at least 1,
        // because pointCount is 0 until the settings are read.
        screen.Get<Slider>(bar)!.Value = (float)points / Math.Max(1, pointCount);
        screen.Write($"{bar}/Text", $"{points}/{pointCount}");
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        // A caller's next step must not wait for a lounge that cannot open, so the callback then
        // runs at once.
        if (IsGameReady()) OpenMainDialog(null, callback);
        else callback?.Invoke();
    }

    public void OpenMainDialog(Action<WinnerClubMainDialog>? init, Action? closed = null)
    {
        // With a lounge already open no second one is made: closed runs immediately and init is
        // not called.
        if (DialogManager.Instance.Showing.Any(static dialog => dialog is WinnerClubMainDialog { IsOpen: true }))
            closed?.Invoke();
        else OpenDialog(nameof(WinnerClubMainDialog), closed,
            init: dialog => init?.Invoke((WinnerClubMainDialog)dialog));
    }

    public void OpenGuideDialog()
    {
        // The lounge asks for this after opening. CanGuide is false until the travel event
        // replaces it, so no guide shows before that.
        if (IsHaveWinnerClubMemeber() && CanGuide()) OpenDialog(nameof(WinnerClubGuideDialog), part: "Guide");
    }

    public void OpenTaskDialog() => OpenDialog(nameof(WinnerClubTaskDialog), part: "Task");

    public void ShowWinnerClubEndDialog() => OpenDialog(nameof(WinnerClubTimeUpDialog), part: "Card");
}
