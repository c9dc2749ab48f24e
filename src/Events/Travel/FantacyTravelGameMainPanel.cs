/*
 * Builds a page for each level, then reacts to messages that the manager's state has changed. Each
 * showing is a routine that goes through Present, which locks the board, plays it and unlocks.
 * Inside a showing the awards are opened one after another through Until, and the replies they
 * bring change the same Trip state that the next step reads. A status message only redraws, and
 * only while the board is free.
 */
using System.Collections;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Turns the postcards, and shows what each reply has done while the board is locked.</summary>
public sealed class FantacyTravelGameMainPanel : Component
{
    [Child("ScrollView")] FantacyTravelLoopListView mBuildLoopListView = null!;
    [Child("NodeProgressPanel")] FantacyTravelNodeProgressPanel nodeProgressPanel = null!;
    [Child("FinalProgressPanel")] FantacyTravelFinalProgressPanel finalProgressPanel = null!;

    readonly List<FantacyTravelGameBuildingPanel> mBuildPanelList = [];
    int mNowBuildIndex;
    bool _locked;

    /// <summary>
    /// mMaxLevel is held between 1 and TotalLevel, so the index fits the list once the pages are
    /// made.
    /// </summary>
    FantacyTravelGameBuildingPanel mNowLevelBuild => mBuildPanelList[Trip.mMaxLevel - 1];

    protected override void Created()
    {
        Trip.SetBuildNode();
        // A full node whose award still waits is shown as built. With node 3 full the counter goes
        // from 2 to 3, and CheckAward passes built: true so that the stage isn't raised a second
        // time.
        if (Trip.mShowNodeAward) Trip.mBuildNode++;
        for (var level = 1; level <= Trip.TotalLevel; level++)
        {
            var page = mBuildLoopListView.Add(level < Trip.TotalLevel ? "TravelPage" : "TravelFinalPage");
            mBuildPanelList.Add(page.Get<FantacyTravelGameBuildingPanel>()!);
            mBuildPanelList[^1].Init(level);
        }
        mBuildLoopListView.Swiped = BtnOnClick;
        Node.OnTap("BtnLeft", () => BtnOnClick(1));
        Node.OnTap("BtnRight", () => BtnOnClick(-1));
        Listen(TravelMsg.MaterialAdded, ShowRefreshProgressAnimation);
        Listen(TravelMsg.SwitchNode, ShowRefreshProgressAnimation);
        Listen(TravelMsg.SwitchLevel, SwitchLevel);
        Listen(TravelMsg.Status, Redraw);
        ShowPage(Trip.mMaxLevel - 1, atOnce: true);
        // Awards left from an earlier visit are offered again at once.
        if (Trip.mShowNodeAward || Trip.mShowLevelAward || Trip.mShowFinalAward) Present(CheckAward());
    }

    /// <param name="vec">Below 0 the next page comes.</param>
    public void BtnOnClick(float vec)
    {
        if (!_locked) ShowPage(mNowBuildIndex + (vec < 0 ? 1 : -1));
    }

    public void ShowRefreshProgressAnimation() => Present(ShowRefreshProgress());
    public void SwitchLevel() => Present(ShowNextLevel());

    void Redraw()
    {
        // A redraw in the middle of a showing would give away the result before its animation.
        if (_locked) return;
        mBuildPanelList.ForEach(static page => page.InitBuild());
        ShowPage(Trip.mMaxLevel - 1);
    }

    void ShowPage(int index, bool atOnce = false)
    {
        // The highest index is totalLevel, not one less, because the exchange page follows the
        // landmarks.
        mNowBuildIndex = Math.Clamp(index, 0, Trip.totalLevel);
        Trip.currentLevel = mNowBuildIndex + 1;
        mBuildLoopListView.SnapTo(mNowBuildIndex, atOnce);
        SetBtnMoveActive();
        SetBottomPanelActive(Trip.currentLevel == Trip.TotalLevel);
        nodeProgressPanel.RefreshAwardPanel();
        nodeProgressPanel.RefreshPoint(mNowBuildIndex);
    }

    /// <summary>The page that shows stays as it is, so that its bar can grow from there.</summary>
    void MoveNowBuild()
    {
        if (mNowBuildIndex != Trip.mMaxLevel - 1) ShowPage(Trip.mMaxLevel - 1);
    }

    void SetBtnMoveActive()
    {
        Node.Switch("BtnLeft", !_locked && mNowBuildIndex > 0);
        Node.Switch("BtnRight", !_locked && mNowBuildIndex < Trip.totalLevel);
    }

    void SetBottomPanelActive(bool final)
    {
        nodeProgressPanel.Node.ActiveSelf = !final;
        finalProgressPanel.Node.ActiveSelf = final && Trip.IsMax;
        Node.Switch("TopPanel/TopAwardPanel", !Trip.IsMax);
        Node.Switch("TopPanel/Title", Trip.IsMax);
    }

    void SetMaskActive(bool locked)
    {
        // Must be set before SetBtnMoveActive, which reads it to hide both arrows.
        _locked = locked;
        Node.Parent!.Switch("Blocker", locked);
        Node.Parent!.Switch("Top/BtnClose", !locked);
        Node.Switch("BtnInfo", !locked);
        SetBtnMoveActive();
        Stage.Bus.Send(TravelMsg.BoardFree, !locked);
    }

    /// <summary>A new showing takes the place of the one before.</summary>
    void Present(IEnumerator showing)
    {
        // This also drops the unlock that the earlier showing had pending. Without it the board
        // would come free in the middle of the new one.
        StopAll();
        SetMaskActive(true);
        Run(ThenUnlock());

        IEnumerator ThenUnlock()
        {
            yield return showing;
            SetMaskActive(false);
        }
    }

    IEnumerator CheckAward()
    {
        yield return Wait.Seconds(1);
        // With all landmarks built only the final award can be due; otherwise the first waiting
        // node already has its stage.
        yield return Trip.IsMax ? Until(Trip.CheckFinalAward) : CollectAwards(built: true);
    }

    IEnumerator ShowRefreshProgress()
    {
        Sound("add");
        MoveNowBuild();
        // After the last landmark bricks count as points, so another bar grows.
        var bar = Trip.IsMax ? finalProgressPanel.Node : nodeProgressPanel.Node;
        ShowAdded(bar, Trip.mNodeAddMaterial > 0);
        if (Trip.mNodeAddMaterial > 0) Node.Get<CommonBezierPathMove>("Bricks")!.DoMissionStarFly();
        yield return Wait.Seconds(0.8);
        yield return Until(Trip.IsMax ? finalProgressPanel.RefreshProgress : nodeProgressPanel.RefreshProgress);
        Burst("LevelUp");
        yield return Wait.Seconds(0.5);
        ShowAdded(bar, false);
        // The order is stage awards, then coins for spare bricks, then the final award. Each step
        // waits until its dialog has closed, or passes at once when nothing waits.
        if (!Trip.IsMax) yield return CollectAwards(built: false);
        yield return Until(Trip.CheckMaterialAward);
        if (Trip.IsMax) yield return Until(Trip.CheckFinalAward);
    }

    /// <summary>Raises a stage and pays it for each node that is full. An award left uncollected ends it.</summary>
    /// <param name="built">The first node's stage stands already.</param>
    IEnumerator CollectAwards(bool built)
    {
        // Replies move the loop. Say nodes 2 and 3 are both full: stage 2 is raised and paid, the
        // reply sets mNowNode to 3 with mShowNodeAward still true, and the next pass raises stage
        // 3.
        if (!Trip.mShowNodeAward) yield return Until(Trip.CheckLevelAward);
        for (; Trip.mShowNodeAward; built = false)
        {
            if (!built) yield return RaiseStage();
            var node = Trip.mNowNode;
            yield return Until(Trip.CheckNodeAward);
            // The node moves on only by a reply, so the same number means that the award wasn't
            // collected. Going on would raise a further stage for it.
            if (Trip.mNowNode == node) yield break;
            // Beyond the last node there is no next award to make room for.
            if (Trip.mNowNode <= FantacyTravelGameManager.Nodes) nodeProgressPanel.ClearAwardPanel();
            yield return Until(nodeProgressPanel.RefreshProgress);
        }
    }

    IEnumerator RaiseStage()
    {
        Burst("Smoke");
        Sound("build");
        yield return mNowLevelBuild.PlayBuildAnimation();
        Sound("level1");
        Burst("FireWork");
        yield return Wait.Seconds(1.2);
    }

    IEnumerator ShowNextLevel()
    {
        // The reply has already moved the level, so all pages are drawn anew before the next one
        // slides in. Bricks for the new level are then shown like any others.
        mBuildPanelList.ForEach(static page => page.InitBuild());
        ShowPage(Trip.mMaxLevel - 1);
        nodeProgressPanel.ClearAwardPanel();
        Sound("takeoff");
        yield return Wait.Seconds(1);
        if (Trip.IsMax) Burst("FireWork");
        yield return ShowRefreshProgress();
    }

    void Burst(string effect) => Node.Get<Particles>(effect)!.Play();

    /// <summary>
    /// Turns a method that calls back into a step of a routine. The method must call back even when
    /// it has nothing to do, or the showing waits on and the board stays locked.
    /// </summary>
    static IEnumerator Until(Action<Action> start)
    {
        var done = false;
        start(() => done = true);
        yield return Wait.Until(() => done);
    }
}
