/*
 * Holds the challenge's configured awards and the state of its final award, and has that award
 * shown and paid. The config section gives the level limit, the bundle and the award list; the
 * activity record under the same key gives the final award and its flags, which ReadRecord copies
 * into the fields. CheckShowFinalAward opens the dialog when the award is due, and the dialog
 * calls TestCollectFinalAward to be paid.
 */
using Game.Actions.Activities;
using Game.Slots.Runtime;

namespace Events.Missions.Daily;

/// <summary>Boxes beside the daily missions, which add up to a final award for the whole chain.</summary>
public sealed class DailyMissionChallengeManager : IndieFeature_2020
{
    public const string WinBuff = "DailyMissionChallengeWin";

    List<object?> mConfigAwardList = [], mFinalAwardList = [];
    /// <summary>
    /// Set from the moment a showing is scheduled until its dialog closes, so that a second call
    /// meanwhile doesn't open another.
    /// </summary>
    bool _showing;

    public long mFinalAwardCoins;
    public bool mIsCollectFinalAward, mShowFinalAward;

    DailyMissionChallengeManager() { }

    public static DailyMissionChallengeManager Instance => Singleton<DailyMissionChallengeManager>.getInstance();

    public override string GetIndieGame_Key() => "DailyMissionChallenge";

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        if (QMConfig.Instant.GetDictionaryValue(GetIndieGame_Key()) is not { } section) return null;
        // While IsUpdateStatusing is set, the config values stay as they are and only the record
        // and the unlocking are renewed.
        if (!IsUpdateStatusing)
        {
            levelLimit = DictionaryUtil.GetIntByKey(section, "levelLimit", -1);
            SetBundleName_And_CheckLoadBundle(section);
            CheckCreateEvent(section);
            mConfigAwardList = DictionaryUtil.GetListValue(section, "AwardList") ?? [];
        }
        ActivityRecordManager.Instance.UpdateRecordResponse(reply);
        // ReadRecord stands last, so it is skipped, and the award fields keep their values, when
        // the level or the date already rules the challenge out. Without a record the challenge
        // stays locked.
        IsUnlock = !CheckLimitLevel() && !IsPast(section) && ReadRecord();
        return section;
    }

    public override void OnLevelUpMag()
    {
        if (!IsUnlock) base.OnLevelUpMag();
    }

    public override void UpdateStatus() => AskStatus(reply =>
    {
        if (ParseIndieGameData(reply) != null) Stage.Current.Bus.Send(MissionMsg.Challenge);
    });

    public override void OnDealResponse(Dict? reply) => ReadRecord();

    public void OnCollectDailyMissionAwardResponse() => ReadRecord();

    public List<AwardNode> GetAwardListByOrder(int order) =>
        AwardNodeManager.RewardObjectListToAwardNode(mConfigAwardList.ElementAtOrDefault(order) as List<object?>);

    /// <summary>
    /// The record holds the coins as a bare number, so they are wrapped as a reward entry and put
    /// before the other awards.
    /// </summary>
    public List<AwardNode> GetFinalAwardList() => AwardNodeManager.RewardObjectListToAwardNode(
        [new Dict { ["Type"] = "Coins", ["Count"] = mFinalAwardCoins }, .. mFinalAwardList]);

    public void CheckShowFinalAward(Action? callBack)
    {
        // With nothing due, or a showing already under way, the caller goes on at once.
        if (!mShowFinalAward || _showing)
        {
            callBack?.Invoke();
            return;
        }
        _showing = true;
        Stage.Current.Bus.Send(MissionMsg.FinalAwardDue);
        Later.After(1, () => BetweenSpins.RunOver<MissionMainPanelDialog>(() =>
        {
            // The award may have been collected during the wait, so the flag is asked again. No
            // dialog will close to reset _showing here, so it is reset by hand.
            if (!mShowFinalAward)
            {
                _showing = false;
                return;
            }
            // Who has left the missions first sees where he is.
            OpenDialog(nameof(DailyMissionChallengeFinalAwardDialog), () =>
            {
                _showing = false;
                callBack?.Invoke();
            }, atOnce: DialogManager.IsOpen<MissionMainPanelDialog>(), "FinalAward");
        }));
    }

    /// <summary>Over midnight too: the server pays what an open window still shows.</summary>
    /// <returns>False, and nothing is sent, while a request is under way.</returns>
    public bool TestCollectFinalAward(Action<Dict?> callBack, Action failed)
    {
        if (IsRequesting) return false;
        IsRequesting = true;
        MissionViews.Report(AddCoinType.DailyMissionChallengeFinalAward, [], reply =>
        {
            // Cleared before either callback, so that a failed collection can be tried again.
            IsRequesting = false;
            if (reply == null)
            {
                failed();
                return;
            }
            ActivityRecordManager.Instance.UpdateRecordResponse(reply);
            // If the record has gone, ReadRecord leaves the old flag standing; clearing it keeps a
            // paid award from being shown again.
            if (!ReadRecord()) mShowFinalAward = false;
            callBack(reply);
            Stage.Current.Bus.Send(MissionMsg.FinalAwardCollected);
        });
        return true;
    }

    bool ReadRecord()
    {
        // Without a record the fields aren't touched, and callers must go by the returned false.
        if (ActivityRecordManager.Instance.GetActivityRecordNodeByKey(GetIndieGame_Key()) is not { } record)
            return false;
        mFinalAwardList = record.GetListValueFromExtraData("FinalAward") ?? [];
        mFinalAwardCoins = record.GetLongValueFromExtraDataByKey("FinalAwardCoins");
        mIsCollectFinalAward = record.GetBoolValueFromExtraData("isCollectedFinalAward");
        mShowFinalAward = record.GetBoolValueFromExtraData("showFinalAward");
        return true;
    }
}
