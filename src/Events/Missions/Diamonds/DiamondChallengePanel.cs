/*
 * Shows either the running diamond season or the result of the last one, depending on
 * IsCheckHistoryDiamond. Created registers the messages and buttons and asks for the leaders;
 * RefreshUI then draws everything from the manager and may run any number of times. The level bar
 * and the reward list remember what they showed before, so a refresh can animate a new level and
 * keep the list where it is. The leaders come by a request of their own, sent at the start and
 * whenever diamonds land.
 */
namespace Events.Missions.Diamonds;

/// <summary>
/// The diamond tab: tasks, track and the three best. Until it is acknowledged, the last season shows instead.
/// </summary>
public sealed class DiamondChallengePanel : MissionPanelBase
{
    public const string Diamond = "ContentPanel/DiamondChallengePanel/Game/Slider/Icon";

    [Child("Game/List")] ListView mLoopListView = null!;
    [Child("Game/Slider")] SliderSmoothMgr mSliderSmoothMgr = null!;

    const string Board = MissionDiamondChallengeRankDialog.Board;

    /// <summary>
    /// The level last drawn. It is 0 before the first refresh, which keeps the bar from celebrating
    /// a level the player already had.
    /// </summary>
    int _level;

    static MissionDiamondChallengeManager Manager => MissionDiamondChallengeManager.Instance;

    protected override Node? Rows => Node.Find("Game/Tasks");

    protected override void Created()
    {
        RefreshOn(MissionMsg.DiamondTasks, MissionMsg.DiamondReward, Booster.Diamonds.EndMsg);
        Listen(MissionMsg.DiamondLanded, () =>
        {
            Node.Find("Game/Slider/Icon")!.Pop();
            AskForBest();
        });
        Node.OnTap("Game/BtnDiamondBooster", () =>
            Manager.OpenDialog(nameof(MissionDiamondChallengeDealDialog), part: "Deal"));
        Node.OnTap("Game/Best/BtnLeaderBoards", () =>
            Manager.OpenDialog(nameof(MissionDiamondChallengeRankDialog), part: "Rank"));
        Node.OnTap("Game/BtnRewards", () => mLoopListView.Lead(FirstOpenNode, 0.5f));
        Node.OnTap("Game/BtnLeaderboard", () => mLoopListView.Lead(mLoopListView.Count - 1, 0.75f));
        Node.OnTap("History/BtnAccept", () => MissionViews.Report(AddCoinType.CheckHistoryMissionDiamond, [], reply =>
        {
            // A failed report gives no reply and leaves the old season on show, so the player can
            // press again; |= keeps an acknowledgement once given.
            Manager.IsCheckHistoryDiamond |= reply != null;
            if (!Destroyed) RefreshUI();
        }));
        AskForBest();
    }

    /// <summary>
    /// Checked all the time, because scrolling the list sends no message.
    /// </summary>
    protected override void Update() => ShowTrackEnd();

    public override void RefreshUI()
    {
        Node.Turn("Game", Manager.IsCheckHistoryDiamond);
        Node.Turn("History", !Manager.IsCheckHistoryDiamond);
        // Started before the history returns early, since the season's countdown stands above both
        // views.
        CountdownText.Start(Node, "Time/Text", Manager.endDateTime, Manager.UpdateStatus,
            "DIAMOND CHALLENGE {0} LEFT", TimeForm.DaysUpper);
        if (!Manager.IsCheckHistoryDiamond)
        {
            ShowHistory();
            return;
        }
        CountdownText.Start(Node, "Game/TimeDownTxt", Manager.NextDayDateTime, Manager.UpdateStatus,
            "Missions reset time: {0}");
        Booster.Diamonds.Show(Node, "Game/BtnDiamondBooster/Text", "DOUBLE");
        foreach (var (i, card) in Node.Find("Game/Tasks")!.Children.Index())
            card.Get<MissionChallengeNodeTask_UI>()!.RefreshUI(i);
        RefreshDiamondSlider();
        Node.Get<RedPointUI>("Game/BtnRewards/Badge")!.RefreshUI(Manager.NoCollectedRewardsCount);
        Node.Write("Game/TipPanel/Text",
            $"Top prize at {Utilities.ThousandSeparatorNumber(Manager.mFullDiamondCount)} diamonds!");
        // The list is filled and scrolled only once. Later refreshes redraw its rows, or the
        // player would be thrown back from where he had scrolled.
        if (mLoopListView.Filled)
        {
            mLoopListView.Refresh();
            return;
        }
        mLoopListView.Fill(Manager.mMissionChallengeRewardNodeList.Count, static (view, index) =>
        {
            var node = Manager.mMissionChallengeRewardNodeList[index];
            // Only a big reward that includes the "PickBonusGame" type gets the other kind of row.
            var hasPick = node.IsBig && node.Awards().Exists(static award => award.Type == "PickBonusGame");
            var row = view.NewRow(hasPick ? "LeaderBoardPanel" : "Node");
            row.Get<MissionDiamondChallengeRewardNodeUI>()!.RefreshUI(node);
            return row;
        });
        // If the first reward not yet done has index 4, the list starts at 3. If all are done,
        // FindIndex gives -1 and Math.Max turns the resulting -2 into 0.
        mLoopListView.JumpTo(FirstOpenNode);
    }

    /// <summary>With the last collected one before it.</summary>
    static int FirstOpenNode => Math.Max(0,
        Manager.mMissionChallengeRewardNodeList.FindIndex(static node => Manager.StateOf(node) != "done") - 1);

    /// <summary>The tip of the top prize shows while that is neither in sight nor reached.</summary>
    void ShowTrackEnd() => Node.Switch("Game/TipPanel",
        !Manager.IsDiamondCollectFull && mLoopListView.RowAt(mLoopListView.Count - 1) == null);

    /// <summary>At a new level the bar fills up and starts again.</summary>
    void RefreshDiamondSlider()
    {
        // Compared before _level is overwritten. From level 3 to 4 the bar first runs to 1; the
        // delayed call then sets it to 0 and comes back here, where both levels are 4, so it shows
        // the real progress and ends.
        var risen = _level > 0 && Manager.GetCurrentLv() > _level;
        _level = Manager.GetCurrentLv();
        Node.Write("Game/Slider/Level", $"LEVEL {_level}");
        Node.Write("Game/Slider/Text", Manager.GetChallengeLevelDiamondProgressText());
        mSliderSmoothMgr.SetValueSmooth(risen ? 1 : Manager.GetChallengeLevelDiamondProgress());
        if (!risen) return;
        AudioEntity.Instance.PlayEffect("award");
        this.After(1, () =>
        {
            mSliderSmoothMgr.SetValue(0);
            RefreshDiamondSlider();
        });
    }

    void ShowHistory()
    {
        Node.Write("History/Season", $"Season {Manager.Season} has begun. This is how far you dug in your last one:");
        foreach (var (i, level) in Node.Find("History/Levels")!.Children.Index())
        {
            level.Write("Text", Manager.GetHistoryLvDiamondByIndex(i));
            // With PreSeasonLv 2, the cells 0 and 1 are gold, 2 is marked as the level reached and
            // the later ones look taken.
            level.Get<Image>("Cell")!.Style = i == Manager.PreSeasonLv ? "cellReady"
                : i < Manager.PreSeasonLv ? "cellGold" : "cellTaken";
        }
    }

    void AskForBest() => new GetGameRankRequest(Board, new RequestCallback((reply, _) =>
    {
        // The reply may arrive after the tab is gone, and its nodes with it.
        if (Destroyed) return;
        var best = MissionViews.Rows(reply, "Users").Take(3);
        foreach (var user in best.Select(static row => Standing.Read(row, "diamond")))
        {
            // The rank in the record picks the panel, not the order of the rows; a rank without a
            // panel is passed over.
            if (Node.Find($"Game/Best/Rank{user.Rank}Panel") is not { } place) continue;
            StandingUI.Show(place, user);
            place.Get<Image>()!.Style = user.IsOwn ? "rowOwn" : "rowStay";
        }
    })).Send();
}
