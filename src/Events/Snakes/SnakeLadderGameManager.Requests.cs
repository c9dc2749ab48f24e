using System.Collections;

namespace Events.Snakes;

public sealed partial class SnakeLadderGameManager
{
    List<SnakeLadderGameTargetSiteData> _stages = [];
    List<object?> mRollRewardList = [];

    /// <summary>The last roll's reply, until the piece has arrived.</summary>
    Dict? mRollResponseDict;

    /// <summary>The board is showing a roll; it clears this when it has.</summary>
    public bool IsMoving { get; set; }

    public SnakeLadderGameTargetSiteData? GetSnakeLadderGameTargetSiteNodeByType(string type) =>
        _stages.Find(stage => stage.type == type);

    /// <summary>False without a die, while an award waits, and during another request.</summary>
    /// <param name="endCallBack">Takes the pips. <see cref="SnakesMsg.RollOver"/> follows in any case.</param>
    public bool TestRollRequest(Action beginCallBack, Action<int> endCallBack) =>
        !mShowLevelAward && !mShowFinalAward && PlayCard(new()
        {
            Ask = new() { ["subType"] = "Roll", ["nowSite"] = (long)mNowSite, ["nowLevel"] = (long)mNowLevel },
            Spend = beginCallBack,
            Check = section => DictionaryUtil.GetIntByKey(section, "startSite") == mNowSite
                && Stages(section).Exists(static stage => stage.type == "step"),
            Mends = true,
            Take = (reply, section) =>
            {
                (mRollResponseDict, _stages) = (reply, Stages(section));
                RefreshmRollRewardList(section);
            },
            Show = (_, section) => ShowRoll(section, endCallBack),
            Settle = success =>
            {
                SnakeLadderMoveEnd();
                Bus.Send(SnakesMsg.RollOver, success);
                if (success) CheckDashPanelPop();
            },
        });

    static List<SnakeLadderGameTargetSiteData> Stages(Dict section) =>
        [.. (DictionaryUtil.GetListValue(section, "targetSiteDataList") ?? []).OfType<Dict>()
            .Select(SnakeLadderGameTargetSiteData.Read)];

    void RefreshmRollRewardList(Dict section)
    {
        if (DictionaryUtil.GetListValue(section, "rollReward") is [_, ..] reward) mRollRewardList = reward;
    }

    /// <summary>What the last box that a roll has opened held.</summary>
    public AwardNode? GetCurrentSiteAward() =>
        AwardNodeManager.RewardObjectListToAwardNode(mRollRewardList).FirstOrDefault();

    /// <summary>Dice that a roll has won mustn't show before the piece gets there.</summary>
    protected override void OnMoveAnswered(Dict reply) { }

    IEnumerator ShowRoll(Dict section, Action<int> endCallBack)
    {
        RefreshSuperDice(section);
        IsMoving = true;
        if (IsBoardShowing) endCallBack(DictionaryUtil.GetIntByKey(section, "rollNum"));
        yield return Wait.While(() => IsMoving && IsBoardShowing);
        IsMoving = false;
    }

    /// <summary>Takes in the kept reply, once.</summary>
    public void SnakeLadderMoveEnd()
    {
        if (mRollResponseDict is not { } reply) return;
        mRollResponseDict = null;
        var section = Take(reply);
        mShowRepairShield = DictionaryUtil.GetBoolByKey(section, "ShowRepairShield");
        Dash.Read(reply);
    }

    /// <summary>The gems come back when it fails.</summary>
    public bool UseGemsForHelmet(long useGems, Action callBack) => PlayGems(new()
    {
        Ask = new() { ["subType"] = "SnakeLadderGameShield", ["useGems"] = useGems },
        Take = (reply, _) =>
        {
            Take(reply);
            Bus.Send(SnakesMsg.Shield);
            callBack();
        },
    }, useGems);

    /// <summary>A level's limit box begins to run when its board is first seen.</summary>
    public void RequestSyncLimitBoxEndTime()
    {
        if (mLimitBoxEndTime > 1) return;
        mLimitBoxEndTime = TimeUtils.CurrentServerTimeMilliSeconds() + mLimitBoxMilliSeconds;
        new ReceiveRewardRequest(new()
        {
            ["receiveType"] = Key, ["LimitBoxEndTime"] = mLimitBoxEndTime, ["nowlevel"] = (long)mNowLevel,
            ["subType"] = "LimitBox",
        }, null).Send();
    }

    public bool TestCollectLevelAward(Action<Dict> callBack, Action failed) =>
        mShowLevelAward && Collect(LevelAward_Key, callBack, failed);

    public bool TestCollectFinalAward(Action<Dict> callBack, Action failed) =>
        mShowFinalAward && Collect(FinalAward_Key, callBack, failed);

    bool Collect(string subType, Action<Dict> taken, Action failed)
    {
        Dict answer = [];
        return Play(new()
        {
            Ask = new() { ["nowlevel"] = (long)mNowLevel, ["subType"] = subType },
            Complaint = $"TestCollect{subType}_No_GameNode",
            Take = (reply, _) => Take(answer = reply),
            Settle = success =>
            {
                if (success) taken(answer);
                else failed();
            },
        });
    }

    Dict Take(Dict reply)
    {
        var section = RefreshScoreAndSendMag(reply)!;
        RefreshIndieGameServerData(section);
        return section;
    }
}
