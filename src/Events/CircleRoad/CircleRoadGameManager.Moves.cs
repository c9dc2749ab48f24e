using System.Collections;

namespace Events.CircleRoad;

public sealed partial class CircleRoadGameManager
{
    /// <summary>The reply of the roll whose token is still on its way.</summary>
    Dict? rollResponseDict;

    /// <summary>The open road, which shows a roll. Without one a roll ends at once.</summary>
    public CircleRoadGameMainPanel? Board { get; set; }

    /// <returns>False without a die, during another move, and while an award waits.</returns>
    public bool DoMapRollRequest(Action failed) => !mShowLevelAward && !mShowFinalAward && PlayCard(new()
    {
        Ask = new() { ["nowSite"] = mNowSite },
        Check = section => DictionaryUtil.GetIntByKey(section, "startSite") == mNowSite,
        Mends = true,
        Take = (reply, section) =>
        {
            rollResponseDict = reply;
            ReadRoad(section);
            Dash.Read(section);
        },
        Show = (_, section) =>
            ShowRoll(Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(section, "rollList"))),
        Settle = success =>
        {
            if (!success) failed();
        },
    });

    IEnumerator ShowRoll(List<int> dice)
    {
        var board = Board.Living();
        board?.ShowRoll(dice.ElementAtOrDefault(0), dice.ElementAtOrDefault(1));
        yield return Wait.While(() => board.Exists() && board.IsMoving);
        CircleRoadGameMoveEnd();
        SendIndieGameKeyCountChangeMsg();
        UserProfile.Instance.JustSendMessage();
    }

    /// <summary>The token has stopped. Only now do the buildings learn what it has done.</summary>
    public void CircleRoadGameMoveEnd()
    {
        if (rollResponseDict is not { } reply) return;
        rollResponseDict = null;
        RefreshLevelProgress(GetIndieGameDict(reply)!);
        BuffDataManager.Instance.OnReceiveRewardResponse(reply);
        Rewards.HandOverAfter<CircleRoadGameMainPanelDialog>(0, reply, "CircleRoadGameMoveEnd");
    }

    public bool TestCollectLevelAward(Action<Dict> callBack, Action failed) =>
        mShowLevelAward && Collect("LevelAward", callBack, failed);
    public bool TestCollectFinalAward(Action<Dict> callBack, Action failed) =>
        mShowFinalAward && Collect("FinalAward", callBack, failed);

    bool Collect(string award, Action<Dict> callBack, Action failed) => Play(new()
    {
        Ask = new() { ["nowlevel"] = mNowLevel, ["collectAward"] = award },
        Complaint = award == "LevelAward" ? "TestCollectLevelAward_No_GameNode" : "TestCollectFinalAward_No_GameNode",
        Take = (reply, section) =>
        {
            RefreshIndieGameServerData(section);
            SendIndieGameKeyCountChangeMsg();
            callBack(reply);
        },
        Settle = success =>
        {
            if (!success) failed();
        },
    });
}
