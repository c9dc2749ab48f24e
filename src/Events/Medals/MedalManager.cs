/*
 * Keeps the medals and the task of each machine by name, and answers the views' questions from
 * them. The template comes first, because it fills the machine list and the medal count that the
 * other methods check against. Entering a machine asks for the tables still missing; the enter,
 * spin and deal replies then share ParseMachineMedalTaskData, which replaces the machine's state
 * and sends a message. ParsePersonalMedalData fills in the medals of all machines at once. Won
 * medals arrive as events, which Meet passes to ShowWon between spins.
 */
using Game.Slots.Data;

namespace Events.Medals;

/// <summary>
/// The medals of the medal machines, won one after another by tasks. The machines measure each spin; the server keeps
/// the progress and says when a medal is won.
/// </summary>
public sealed partial class MedalManager : IndieGame_2021, IMedalTasks
{
    public const string ChoiceMedalMsg = "ChoiceMedalMsg", OnUpdateMachineMedalTaskMsg = "OnUpdateMachineMedalTaskMsg";

    const string WonPoint = "OnMedalReward";

    /// <summary>Medals in each machine, and how many steps below the highest bet they begin to count.</summary>
    public int MedalCount, betLimit;

    /// <summary>
    /// Only machines that pass the check against the slot info, without duplicates and in the
    /// template's order. GetMachineMedalByIndex takes indexes of this list, while places sent by
    /// the server are indexes of _listed.
    /// </summary>
    readonly List<string> mMedalMachineList = [];
    readonly Dictionary<string, MachineMedal> mMachineMedalDict = [];
    readonly Dictionary<string, MachineMedalTask> mMachineMedalTaskDict = [];
    readonly Dictionary<string, Dict> mMachineMedalIconData = [], mMachineMedalNameData = [],
        mMachineMedalTaskDescData = [];
    List<object?> mMedalTaskRewardList = [], _listed = [];
    List<int> mMedalLevelInfoList = [];

    MedalManager() { }

    public static MedalManager Instance => Singleton<MedalManager>.getInstance();

    /// <summary>Medals that have been won and not shown yet.</summary>
    public static QMEventGroup Won(Action? shown = null) =>
        EventManager.Instance.GetQMEventGroupEquals(WonPoint, log: false, _ => shown?.Invoke());

    /// <summary>The open machine; empty in the lobby.</summary>
    public static string Machine => PlayContext.Current.Machine ?? "";

    /// <summary>The lowest bet that counts.</summary>
    public long Bet => BetConfig.GetInstance().MaxSubBetForCurrentLevel(betLimit);

    public override string GetIndieGame_Key() => "Medal";

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog("MedalMainDialog", callback);

    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        MedalCount = DictionaryUtil.GetIntByKey(template, "MedalCount");
        betLimit = DictionaryUtil.GetIntByKey(template, "betLimit");
        mMedalTaskRewardList = DictionaryUtil.GetListValue(template, "PickCountList") ?? [];
        _listed = DictionaryUtil.GetListValue(template, "MedalMachineList") ?? [];
        // TryAdd also guards the list: when the template is parsed again, a known name is neither
        // listed twice nor set back to 0 medals.
        foreach (var name in _listed.OfType<string>().Where(DataConfigManager.GetInstance().CheckMachineInSlotInfo))
            if (mMachineMedalDict.TryAdd(name, new(name))) mMedalMachineList.Add(name);
        ParseBonusGameTables(template);
    }

    /// <summary>
    /// Takes the counters over without a message, unlike ParseBonusGameData, so open views don't
    /// redraw because of this call.
    /// </summary>
    public override void RefreshIndieGameServerData(Dict section) => ParseCounters(section);

    public override void OnSpinResponse(Dict? reply)
    {
        if (GetIndieGameDict(reply) is not { } section) return;
        // A remainCount below 1 leaves pickCount alone, so a spin can set the number of picks but
        // not clear it.
        if (DictionaryUtil.GetIntByKey(section, "remainCount") is >= 1 and var picks) pickCount = picks;
        ParseMachineMedalTaskData(section);
    }

    /// <summary>
    /// The reply is read twice. The spin's step updates the task; ParseBonusGameData then takes
    /// over all the counters, a remainCount of 0 included, and sends the refresh message.
    /// </summary>
    public override void OnDealResponse(Dict? reply)
    {
        OnSpinResponse(reply);
        ParseBonusGameData(reply);
    }

    /// <summary>
    /// The machine's button shows a medal after the spin that has won it. If the machine was left before, or the game
    /// ended, it comes in the lobby.
    /// </summary>
    internal static void Meet(QMEvent news)
    {
        // The event isn't handed on: ShowWon looks up the whole group when its turn comes, and
        // does nothing if that is empty by then.
        if (news.triggerPoint == WonPoint) Game.Slots.Runtime.BetweenSpins.Tell(ShowWon);
    }

    internal static void ShowWon()
    {
        // The callback leads on from the medals to the dialog that offers the pick game, or to the
        // new hats when no picks are left.
        var won = Won(Instance.OpenMedalPlayBonusGameDialog);
        if (won.Count == 0) return;
        won.SetCurrentEventsFlag(true);
        won.doAction();
    }

    /// <summary>Asks for what is still missing. The button stays away until the answer brings a task.</summary>
    public void OnEnterMachine(Dict ask)
    {
        // Both flags are true only for what isn't held yet, so a later visit to the same machine
        // asks for neither table once both have come.
        ask["getMedalConfig"] = GetMedalLevelInfoConfig();
        ask["getMedalTaskDesc"] = CheckGetMachineMedalTaskDesc(DictionaryUtil.GetDictStringByKey(ask, "MachineName"));
        foreach (var entry in (QMConfig.Instant.GetListValue(GetIndieGame_Key(), "Pendant") ?? []).OfType<Dict>())
            PendantManager.Instance.RemoveReplacePendantItemDict(PendantManager.TypeOf(entry));
    }

    public void ParseEnterMachineMedalData(Dict? reply)
    {
        if (GetIndieGameDict(reply) is not { } section) return;
        ParseMedalLevelInfoData(section);
        // The level table is read before this return because it belongs to no machine. The texts
        // below need the task's machine as their key, so without a task they are dropped.
        if (ParseMachineMedalTaskData(section) is not { } machine) return;
        Keep("taskDescription", mMachineMedalTaskDescData);
        Keep("medalName", mMachineMedalNameData);
        Keep("taskIcon", mMachineMedalIconData);
        if (CheckMachineHasTaskAndMedal(machine))
            CheckPendant(QMConfig.Instant.GetDictionaryValue(GetIndieGame_Key())!);

        void Keep(string key, Dictionary<string, Dict> texts)
        {
            // A section that the reply leaves out keeps the texts already held. This matters
            // because the descriptions are asked for just once per machine.
            if (Section(section, key) is { } sent) texts[machine] = sent;
        }
    }

    /// <returns>The task's machine, which may have been left since; null without a task.</returns>
    string? ParseMachineMedalTaskData(Dict section)
    {
        if (Section(section, "task") is not { } sent) return null;
        // A task that names no machine is taken to be for the open one.
        var machine = DictionaryUtil.GetDictStringByKey(sent, "machine", Machine);
        var task = mMachineMedalTaskDict[machine] = new(sent);
        // The record's keys are the indexes of the won medals: keys "0" and "1" give a count of 2
        // and the list [0, 1]. GetCurrentMedalLevel reads the last entry as the medal won last.
        var won = task.completeRecord?.Keys.Select(static key => Utilities.CastValueInt(key)).ToList() ?? [];
        mMachineMedalDict[machine] = new(machine, won.Count, won);
        // Sent after both dictionaries have been replaced, so that listeners read the new task and
        // the new count together.
        Stage.Current.Bus.Send(OnUpdateMachineMedalTaskMsg);
        return machine;
    }

    void ParseMedalLevelInfoData(Dict section)
    {
        // A missing or empty text keeps the table already held. The position is the medal's index:
        // "0,0,1" gives medal 2 the level 1.
        if (DictionaryUtil.GetDictStringByKey(section, "MedalLevelInfo") is { Length: > 0 } levels)
            mMedalLevelInfoList = [.. Utilities.CommaSeparateToListInt(levels)];
    }

    public void ParsePersonalMedalData(Dict? reply)
    {
        if (GetIndieGameDict(reply) is not { } section) return;
        ParseMedalLevelInfoData(section);
        // Sorting puts the highest index last, where GetCurrentMedalLevel looks: [2, 0, 1] is kept
        // as [0, 1, 2] with a count of 3. An empty list leaves the machine's entry as it was.
        foreach (var (place, won) in Section(section, "MedalInfo") ?? [])
            if (won is List<object?> { Count: > 0 } list && At(place) is { } name)
                mMachineMedalDict[name] =
                    new(name, list.Count, [.. list.Select(static i => Utilities.CastValueInt(i)).Order()]);
        // Runs after MedalInfo, so a machine named in both ends up full. Its completeList is then
        // null, and code that needs the single medals must ask IsFull first, as
        // GetMachineMedalCurrentLevelCount does.
        foreach (var name in (DictionaryUtil.GetListValue(section, "MedalList") ?? []).Select(At).OfType<string>())
            mMachineMedalDict[name] = new(name, MedalCount);

        // The server counts places in its whole list, also those of machines that this game doesn't know.
        string? At(object? place) => int.TryParse($"{place}", out var index)
            && _listed.ElementAtOrDefault(index) is string name && CheckMachineHasMedal(name) ? name : null;
    }

    public bool CheckOpenMachineMedal() => UserProfile.Instance.currentBetNumber >= Bet;
    public bool CheckMachineHasMedal(string name) => mMedalMachineList.Contains(name);
    public bool CheckMachineHasTaskAndMedal(string name) => CheckMachineHasMedal(name)
        && mMachineMedalTaskDict.ContainsKey(name);
    /// <summary>
    /// True means that the table is still missing and has to be asked for.
    /// </summary>
    public bool GetMedalLevelInfoConfig() => mMedalLevelInfoList.Count == 0;

    /// <summary>
    /// An empty table counts as missing too, so it is asked for again at the next entry.
    /// </summary>
    public bool CheckGetMachineMedalTaskDesc(string name) =>
        CheckMachineHasMedal(name) && mMachineMedalTaskDescData.GetValueOrDefault(name) is not { Count: > 0 };

    public MachineMedalTask? GetMachineMedalTaskByName(string name) => mMachineMedalTaskDict.GetValueOrDefault(name);
    IMachineMedalTask? IMedalTasks.GetMachineMedalTaskByName(string name) => GetMachineMedalTaskByName(name);

    public int GetMachineMedalCount() => mMedalMachineList.Count;
    public MachineMedal? GetMachineMedalByName(string name) => mMachineMedalDict.GetValueOrDefault(name);
    public MachineMedal? GetMachineMedalByIndex(int index) =>
        GetMachineMedalByName(mMedalMachineList.ElementAtOrDefault(index) ?? "");
    /// <summary>
    /// An index outside the table gives 0, which can't be told from a real level 0; so does every
    /// index before the table has come.
    /// </summary>
    public int GetMedalLevelByIndex(int index) => mMedalLevelInfoList.ElementAtOrDefault(index);

    /// <summary>Of the medal won last; -1 for none.</summary>
    public int GetCurrentMedalLevel(MachineMedal medal) => medal.completeList is [.., var last]
        ? GetMedalLevelByIndex(last) : -1;

    /// <summary>How many medals of a level the player holds in all machines.</summary>
    public int GetMachineMedalCurrentLevelCount(int level) => mMachineMedalDict.Values.Sum(medal => medal.IsFull()
        ? mMedalLevelInfoList.Count(known => known == level)
        : medal.completeList?.Count(index => GetMedalLevelByIndex(index) == level) ?? 0);

    public string GetMedalNameByIndex(int index) => Text(mMachineMedalNameData, index);
    public string GetMedalIconByIndex(int index) => Text(mMachineMedalIconData, index);
    public string GetMedalTaskDescByIndex(int index) => Text(mMachineMedalTaskDescData, index);

    /// <summary>
    /// An entry of 3 gives "X3 PICKS" and an entry of 1 gives "X1 PICK"; an index outside the list
    /// gives an empty text.
    /// </summary>
    public string GetMedalTaskRewardByIndex(int index) =>
        mMedalTaskRewardList.ElementAtOrDefault(index) is { } picks ? "X" + Picks(Utilities.CastValueInt(picks)) : "";

    public static string Picks(int count) => count > 1 ? $"{count} PICKS" : $"{count} PICK";

    /// <summary>
    /// Looks only at the open machine's texts, so the index alone can't reach those kept for
    /// another machine.
    /// </summary>
    static string Text(Dictionary<string, Dict> texts, int index) =>
        DictionaryUtil.GetDictStringByKey(texts.GetValueOrDefault(Machine), $"{index}");
}
