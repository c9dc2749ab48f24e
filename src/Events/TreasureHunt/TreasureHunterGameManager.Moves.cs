using System.Collections;

namespace Events.TreasureHunt;

public sealed partial class TreasureHunterGameManager
{
    /// <summary>The reply of the move that is being shown.</summary>
    Dict? rollResponseDict;

    public int rollNum { get; private set; }

    /// <summary>What the last move has picked up on its way and at its end.</summary>
    public long WonCoins { get; private set; }

    /// <summary>The open board, which shows a move and ends it. Without one a move ends at once.</summary>
    public TreasureHunterGameMainPanel? Board { get; set; }

    public bool IsAtTheEnd => NodeCount > 0 && mNowNode == NodeCount;

    /// <param name="callBack">Shows the number thrown, and then has to call <see cref="TestFFF"/>.</param>
    /// <returns>False when no roll can be made now.</returns>
    public bool DoMapRollRequest(Action<int> callBack, Action failed) =>
        PlayCard(Walk(new() { ["nowNode"] = mNowNode }, () => callBack(rollNum)) with
        {
            Settle = success =>
            {
                if (!success) failed();
            },
        });

    /// <summary>The magic's move to a node of the player's choice. It costs no die.</summary>
    public void SelectOneTargetNode(int targetNode, Action callBack) =>
        Play(Walk(new() { ["SelectItem"] = "DiceNum", ["nowNode"] = mNowNode, ["targetNode"] = targetNode }, () =>
        {
            callBack();
            TestFFF();
        }));

    /// <summary>Has the board walk the piece.</summary>
    public void TestFFF()
    {
        if (rollResponseDict != null) Bus.Send(HuntMsg.Rolled, mClownData != null, rollNum);
    }

    Move Walk(Dict ask, Action show) => new()
    {
        Ask = ask,
        Check = section => DictionaryUtil.GetIntByKey(section, "startNode") == mNowNode,
        Mends = true,
        Take = OnPlayGameCardResponse1,
        Show = (reply, _) => AwaitMoveEnd(reply, show),
    };

    /// <summary>Dice that lie on a stone mustn't show before the piece gets there.</summary>
    protected override void OnMoveAnswered(Dict reply)
    {
        if (GetIndieGameDict(reply)?.ContainsKey("startNode") != true) base.OnMoveAnswered(reply);
    }

    void OnPlayGameCardResponse1(Dict reply, Dict section)
    {
        (rollResponseDict, mClownEndData) = (reply, null);
        ParseClownDataDict(section);
        RefreshMagicBuff(section);
        mNowNode = DictionaryUtil.GetIntByKey(section, "nowNode");
        rollNum = DictionaryUtil.GetIntByKey(section, "rollNum");
        WonCoins = DictionaryUtil.GetLongByKey(section, "wonCoins");
    }

    IEnumerator AwaitMoveEnd(Dict reply, Action show)
    {
        var board = Board;
        if (board.Exists()) show();
        yield return Wait.Until(() => rollResponseDict != reply || !board.Exists());
        if (rollResponseDict == reply) TreasureHunterGameMoveEnd();
    }

    /// <summary>
    /// The piece has landed: its box goes into a slot, its rewards show, and a clown or the magic may follow.
    /// </summary>
    public void TreasureHunterGameMoveEnd()
    {
        if (rollResponseDict is not { } reply) return;
        (rollResponseDict, IsRequesting) = (null, false);
        AddmIndexTreasureBoxCollectedDict(RefreshScoreAndSendMag(reply)!);
        if (mNewAddSlotIndex >= 0 || mPosRewardObjectDict.ContainsKey(mNowNode)) mCollectedNodeList.Add(mNowNode);
        BuffDataManager.Instance.OnReceiveRewardResponse(reply);
        Rewards.HandOverAfter<TreasureHunterGameMainPanelDialog>(0, reply, "TreasureHunterMoveEnd", () =>
        {
            UserProfile.Instance.JustSendMessage();
            if (Board.Exists() && ShowMagicBuffFX && mClownData == null && !IsAtTheEnd)
                OpenTreasureHunterGameMagicBuffDialog();
        });
        if (Board.Exists() && mClownData != null) OpenClown();
        Bus.Send(HuntMsg.MoveEnd, true);
    }

    /// <summary>Opens the final award when the piece stands on the last node.</summary>
    public void CheckFinalAward(Action beginCallBack, Action endCallBack)
    {
        if (!IsAtTheEnd) return;
        beginCallBack();
        Board?.LeadOn(0.8, () => OpenDialog(nameof(TreasureHunterGameFinalAwardDialog), endCallBack, part: "Switch"));
    }

    /// <summary>The server pays its own list; the one in the request only says what is claimed.</summary>
    public bool CollectFinalAward(Action<Dict> paid, Action failed) =>
        Claim(new() { ["finalAward"] = mFinalAwardList }, paid, failed);

    public void TestSwitchRound(Dict? reply)
    {
        if (RefreshScoreAndSendMag(reply) is not { } section) return;
        InitIndieGameServerData(section);
        Bus.Send(HuntMsg.NewRound);
    }
}
