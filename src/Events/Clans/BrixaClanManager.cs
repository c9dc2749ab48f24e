/*
 * Keeps the player's standing with the clan and the tables of its template, and opens its dialogs.
 * ParseIndieGameData takes the template and then the player's section. Replies to spins, deals and
 * claimed rewards pass through OnSpinResponse, which stores the season's end before ParseStanding,
 * because the club's score and the season's notify depend on it. Chest level, progress and awards
 * aren't stored but worked out from the player's score and the two chest lists. Enter fetches the
 * standing first, then shows the hall to a member and the list of clubs to anyone else.
 */
using Events.Clans.Browse;
using Events.Clans.Chest;
using Events.Clans.Founding;
using Events.Clans.Records;
using Game.Slots.Runtime;
using static Game.Data.DictionaryUtil;

namespace Events.Clans;

/// <summary>The player's club with its chest, key, season and mission.</summary>
public sealed partial class BrixaClanManager : IndieGame_2021
{
    /// <summary>
    /// Open also cuts this prefix and the ending "Dialog" from a type's name to find its part:
    /// BrixaClanJoinFailDialog gives "JoinFail". A dialog opened that way must keep to this
    /// pattern.
    /// </summary>
    public const string Key = "BrixaClan";

    /// <summary>The enter point at which the hall shows the rewards that wait.</summary>
    public const string HallPoint = "EnterClub";

    /// <summary>
    /// The index is the chest's level.
    /// </summary>
    readonly List<List<AwardNode>> mChestAwardList = [];
    /// <summary>
    /// Points needed for each level, expected in rising order, since GetChestLevel counts those
    /// that are reached.
    /// </summary>
    readonly List<int> mChestPointList = [];
    Dict BrixaClanMissionDesc = [], BrixaClanMissionType = [];
    string SERVICE_URL = "";
    int SERVICE_PORT, searchDayLimit;
    /// <summary>
    /// The season's end for which the reward was asked. It starts at -1 because seasonTime itself
    /// is 0 until told, and the two are compared.
    /// </summary>
    long _rewardAskedFor = -1;
    /// <summary>
    /// True while an upgrade is being shown, so that a second call doesn't open another dialog.
    /// </summary>
    bool _showsUpgrade;

    public int membersCount, mCreateGems;

    /// <summary>The chest that the player has last been shown.</summary>
    public int mLastChestLevel;

    /// <summary>The season's end; 0 until a spin, a claim or the open request has told it.</summary>
    public long seasonTime;

    /// <summary>Rewards of missions that wait in the hall.</summary>
    public int rewardCount;

    /// <summary>The club's points that earn the key.</summary>
    public float mTargetKeyScore;

    BrixaClanManager()
    {
        Listen("OneSpinEndMsg", OpenBrixaClanChestUpgraded);
        Listen("LevelChangeMsg", UpdateStatus);
        // The notify's callback holds this manager, so it has to go when the manager ends.
        OnEnd(static () => QMCross.RemoveNotify(QMCross.GetNotify(Key)));
    }

    public static BrixaClanManager Instance => Singleton<BrixaClanManager>.getInstance();

    static MessageBus Bus => Stage.Current.Bus;

    public BrixaClanClub mBrixaClanClub { get; private set; } = new();
    public BrixaClanMate mBrixaClanMate { get; private set; } = new();
    /// <summary>
    /// Null until a reply has brought a mission that isn't empty.
    /// </summary>
    public BrixaClanMission? mBrixaClanMission { get; private set; }

    /// <summary>It speaks of the next reward, so a mission that is done has none.</summary>
    public string BrixaClanMissionDescText => mBrixaClanMission is { index: < 2 } mission
        ? GetDictStringByKey(BrixaClanMissionDesc, mission.taskName) : "";

    public bool IsJoined => mBrixaClanMate.groupId != "";
    public bool IsPresident => mBrixaClanMate.role == BrixaClanMate.Head;
    public int playerPoint => mBrixaClanMate.score;

    public override string GetIndieGame_Key() => Key;

    /// <summary>
    /// The section travels as a string under Key, not as a nested Dict.
    /// </summary>
    public override Dict? GetIndieGameDict(Dict? reply) => ClanViews.Object(reply?.GetValueOrDefault(Key) as string);

    public override void OnSignupResponse(Dict? reply)
    {
        base.OnSignupResponse(reply);
        MaxReadMsgId = GetLongByKey(GetIndieGameDict(reply), "MaxReadMsgId");
        // Takes the present level as seen, so that chests earned before the sign-in aren't
        // announced.
        ParseLastChestLevel();
    }

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        if (Section(QMConfig.Instant.Data, Key) is not { } template) return null;
        IsRequesting = false;

        // The flag stays set: the clan has no "updateStatus".
        if (!IsUpdateStatusing) ParseIndieGameTemplateData(template);
        // From here on the template is skipped. Parsing it again would append its chests to the
        // two lists a second time.
        IsUpdateStatusing = true;
        if (GetIndieGameDict(reply) is not { } section) return null;
        // TryAdd lets the section's own value win where both have the key.
        foreach (var (key, value) in template) section.TryAdd(key, value);
        // Has to come before the check below, which reads the IsUnlock set here.
        UpdateStatus();
        if (IsUnlock) ParseStanding(section);
        return section;
    }

    /// <summary>The level alone opens it; the open request brings the rest.</summary>
    public override void UpdateStatus() => IsUnlock = IsGameValid() && !CheckLimitLevel();

    public override void OnLevelUpMag() => UpdateStatus();

    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        (mCreateGems, membersCount) = (GetIntByKey(template, "CreateGems"), GetIntByKey(template, "MembersCount"));
        searchDayLimit = GetIntByKey(template, "SearchDayLimit");
        // Entries that aren't lists or hold no awards are left out, and those after them move down
        // a level.
        mChestAwardList.AddRange((GetListValue(template, "ChestAward") ?? []).OfType<List<object?>>()
            .Select(static list => AwardNodeManager.RewardObjectListToAwardNode(list, true))
            .Where(static awards => awards.Count > 0));
        mChestPointList.AddRange((GetListValue(template, "ChestPoint") ?? [])
            .Select(static n => (int)ClanViews.Whole(n)));
        mTargetKeyScore = GetFloatByKey(template, "KeyPoint");
        (SERVICE_URL, SERVICE_PORT) = (GetDictStringByKey(template, "URL"), GetIntByKey(template, "Port"));
        BrixaClanMissionDesc = GetDictionaryValue(template, "MissionDescription") ?? [];
        BrixaClanMissionType = GetDictionaryValue(template, "MissionType") ?? [];
    }

    public override void OnSpinResponse(Dict? reply)
    {
        if (GetIndieGameDict(reply) is not { } section) return;
        // Comes first, since ParseStanding compares both the score's limit and the asked reward
        // with it.
        seasonTime = GetLongByKey(section, "seasonTime");
        ParseStanding(section);
    }

    /// <summary>Any reward may hold points.</summary>
    public override void OnDealResponse(Dict? reply) => OnSpinResponse(reply);

    public void OnReceiveRewardResponse(Dict? reply) => OnSpinResponse(reply);

    void ParseStanding(Dict section)
    {
        rewardCount = GetIntByKey(section, "rewardCount");
        ParseBrixaClanClubData(section);
        ParseBrixaClanMateData(section);
    }

    /// <summary>
    /// A section without "group" leaves the club and the notify as they are.
    /// </summary>
    void ParseBrixaClanClubData(Dict section)
    {
        if (GetDictionaryValue(section, "group") is not { } group) return;
        // With a scoreLimit of 100 and a seasonTime of 200 the score becomes 0; with 200 or more
        // it stays.
        mBrixaClanClub.score = ScoreOf(mBrixaClanClub.RefreshData(group));
        // One notify at a time stands under Key, and none is added for a season whose reward has
        // been asked for.
        if (QMCross.GetNotify(Key) != null || _rewardAskedFor == seasonTime) return;
        // A copy, because seasonTime may already tell the next season when the notify fires.
        var end = seasonTime;
        QMCross.AddNotify(new Notify(GetSeasonTime(), () =>
        {
            // Returning here leaves _rewardAskedFor alone, so the season doesn't count as asked.
            if (!IsJoined || IsRequesting) return;
            _rewardAskedFor = end;
            OnCollectSeasonRewardResponse();
        }, null, Key));
    }

    void ParseBrixaClanMateData(Dict section)
    {
        if (GetDictionaryValue(section, "user") is not { } user) return;
        mBrixaClanMate.RefreshData(user);
        // Sent after the record is filled, so that listeners read the new values.
        Bus.Send(ClanMsg.MateData);
    }

    /// <summary>
    /// Makes the record at the first mission and refills it later; an empty mission changes
    /// nothing.
    /// </summary>
    void ParseBrixaClanMissionTask(Dict section)
    {
        if (GetDictionaryValue(section, "mission") is not { Count: > 0 } mission) return;
        (mBrixaClanMission ??= new()).Init(mission);
    }

    /// <summary>A push fills the record, but doesn't make it.</summary>
    public void OnUpdateBrixaClanMissionTask(Dict? mission)
    {
        if (mission is not { Count: > 0 }) return;
        mBrixaClanMission?.Init(mission);
        Bus.Send(ClanMsg.Mission);
    }

    /// <summary>
    /// A text such as "Win {0} times" with a target of 5 becomes "Win 5 times".
    /// </summary>
    public string GetBrixaClanMissionTypeText() => mBrixaClanMission is not { } mission ? ""
        : GetDictStringByKey(BrixaClanMissionType, mission.taskName).Replace("{0}", $"{mission.GetCurrentTarget()}");

    public DateTime GetSeasonTime() => TimeUtils.ToDateTimeFromMillTimeStamp(seasonTime);

    /// <summary>A score of an earlier season counts as none.</summary>
    public int ScoreOf(BrixaClanClub club) => club.scoreLimit < seasonTime ? 0 : club.score;

    /// <summary>
    /// With a target of 200, a score of 50 gives 0.25 and one of 300 gives 1.5, as nothing caps it.
    /// Max avoids a division by zero before the template is read.
    /// </summary>
    public float GetKeyProgress(int score) => score == 0 ? 0 : score / Math.Max(1, mTargetKeyScore);

    public string GetKeyProgressText(int score) => FormattableString.Invariant($"{score}/{mTargetKeyScore}");

    /// <summary>
    /// With points 0, 100 and 300, a player at 150 has reached two, which is level 1. Max keeps 0
    /// for a player below the first threshold and for an empty list.
    /// </summary>
    public int GetChestLevel() => Math.Max(0, mChestPointList.Count(points => points <= playerPoint) - 1);

    public void ParseLastChestLevel() => mLastChestLevel = GetChestLevel();

    /// <summary>
    /// A level past the end gives the last chest's points, and an empty list gives 0.
    /// </summary>
    public int GetChestPointByLevel(int level) =>
        mChestPointList.ElementAtOrDefault(Math.Min(level, mChestPointList.Count - 1));

    /// <summary>
    /// Hands out the stored list itself, so callers mustn't change it.
    /// </summary>
    public List<AwardNode> GetChestAwardListByLevel(int level) => mChestAwardList.ElementAtOrDefault(level) ?? [];

    public List<AwardNode> GetCurrentAwardList() => GetChestAwardListByLevel(GetChestLevel());

    /// <summary>The way from the present chest to the next, 0 to 1.</summary>
    public float GetCurrentPointProgress()
    {
        // With points 0, 100 and 300, a player at 150 is 50 of 200 along, which is 0.25. On the
        // last level both values are the same, and the check below gives 1 instead of dividing by
        // zero.
        var (from, to) = (GetChestPointByLevel(GetChestLevel()), GetChestPointByLevel(GetChestLevel() + 1));
        return to <= from ? 1 : Math.Clamp((float)(playerPoint - from) / (to - from), 0, 1);
    }

    /// <summary>Another one than the player has seen.</summary>
    public bool HasNewChest => IsJoined && mLastChestLevel != GetChestLevel();

    public void OpenBrixaClanChestUpgraded()
    {
        if (HasNewChest) BetweenSpins.Announce(() => OnOpenBrixaClanChestUpgraded(null));
    }

    /// <summary>
    /// Runs callBack on each path: at once if there is nothing to show, otherwise after the level
    /// is marked as seen.
    /// </summary>
    public void OnOpenBrixaClanChestUpgraded(Action? callBack)
    {
        if (_showsUpgrade || !HasNewChest)
        {
            callBack?.Invoke();
            return;
        }
        // Goes out while mLastChestLevel still holds the old level, so HasNewChest is true for the
        // listeners.
        Bus.Send(ClanMsg.ChestLevelUp);
        _showsUpgrade = true;

        // A new season's smaller chest is nothing to celebrate.
        if (GetChestLevel() < mLastChestLevel) Seen();
        else Open<BrixaClanChestUpgradedDialog>(closed: Seen);

        // Clears the flag and stores the level before callBack, which may then ask for an upgrade
        // again.
        void Seen()
        {
            _showsUpgrade = false;
            ParseLastChestLevel();
            callBack?.Invoke();
        }
    }

    /// <summary>Opens one of the clan's dialogs at once, from the bundle of its name.</summary>
    public void Open<T>(Action<T>? start = null, Action? closed = null) where T : UIDialog =>
        OpenDialog(typeof(T).Name, closed, part: typeof(T).Name[Key.Length..^"Dialog".Length],
            init: dialog => start?.Invoke((T)dialog));

    /// <summary>What every door to the clan does: fetch the player's standing, then show it.</summary>
    public void Enter()
    {
        // The panel waits for the reply because it chooses by IsJoined, which that reply may
        // change.
        if (IsUnlock) OnOpenBrixaClanResponse(() => OpenIndieGameMainPanelDialog());
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        if (IsJoined) OpenBrixaClanClubMainDialog();
        else Open<BrixaClanMainDialog>();
    }

    public void OpenBrixaClanJoinFailDialog(int text, Action? closed = null) =>
        Open<BrixaClanJoinFailDialog>(dialog => dialog.SetText(text), closed);

    public void OpenBrixaClanCreateFailDialog(int text) =>
        Open<BrixaClanCreateFailDialog>(dialog => dialog.SetText(text));

    /// <summary>After founding or joining.</summary>
    public void OnJoinBrixaClanClub()
    {
        OpenBrixaClanClubMainDialog();
        // The list of clubs and a club's details both close on this message.
        Bus.Send(ClanMsg.CloseMain);
    }

    /// <summary>
    /// Call it after the membership is cleared: the panel goes by IsJoined, and would lead a member
    /// back to the hall.
    /// </summary>
    public void OnQuitBrixaClanClub()
    {
        Bus.Send(ClanMsg.CloseHall);
        OpenIndieGameMainPanelDialog();
    }
}
