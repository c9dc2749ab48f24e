/*
 * Shows the building at work and plays its growth. Show must come first: it collects the buildings
 * and scenery from the town, and ShowCurrent copies the manager's building, progress and award
 * into fields. Those copies stand for what is on screen, so Build can compare them with the
 * manager, play the difference and go on to the next building.
 */
using System.Collections;
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>
/// The building under construction: its picture, bar and award here, and its colours rising in the town.
/// </summary>
public sealed class CircleRoadGameBuildingPanel : PlayAnimatorMono
{
    [Child("Slider")] SmoothBar mSliderSmoothMgr = null!;
    [Child("AwardPanel")] CommonAwardPanel mIndieGameAwardPanel = null!;

    List<CircleRoadGameBuildingItemUI> mCircleRoadGameBuildingItemUIList = [];
    List<AwardNode> _award = [];
    Group? _scenery;
    Motion? _dimming;
    /// <summary>
    /// Counted from 1; it passes the list's count when all buildings are done.
    /// </summary>
    int mNowBuilging;
    float _progress;

    /// <summary>The dust of a hammer at work.</summary>
    public Node mSmokeObj = null!;

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    /// <summary>
    /// The clamp keeps the last building once all are done: of 5 buildings, number 6 gives index 4.
    /// The list must not be empty.
    /// </summary>
    CircleRoadGameBuildingItemUI Current =>
        mCircleRoadGameBuildingItemUIList[Math.Clamp(mNowBuilging, 1, mCircleRoadGameBuildingItemUIList.Count) - 1];

    /// <summary>Where hammers fly to.</summary>
    public Node Site => Current.Node;

    public void Show(Node town)
    {
        (mCircleRoadGameBuildingItemUIList, _scenery) =
            (town.GetAllBelow<CircleRoadGameBuildingItemUI>(), town.Get<Group>("Scenery"));
        foreach (var (i, item) in mCircleRoadGameBuildingItemUIList.Index())
            item.SetCurrentProgress(Town.GetProgressByOrder(i + 1));
        mSmokeObj.ActiveSelf = false;
        ShowCurrent();
    }

    void ShowCurrent()
    {
        (mNowBuilging, _progress, _award) = (Town.mNowNode, Town.mLevelProgress, Town.GetCurrentNodeAward());
        var (count, done) =
            (mCircleRoadGameBuildingItemUIList.Count, mNowBuilging > mCircleRoadGameBuildingItemUIList.Count);
        Node.Get<Image>("Icon")!.Picture = Current.Picture;
        Node.Write("Title", $"BUILDING {Math.Min(mNowBuilging, count)} OF {count}");
        mIndieGameAwardPanel.Fill(_award);
        mSliderSmoothMgr.SetValue(done ? 1 : _progress);
        ShowProgress(done ? 1 : _progress);
        if (!done) Current.PlayAnimation("doing");
    }

    void ShowProgress(float part)
    {
        Node.Write("Slider/Text", Utilities.TestPercentString1(part));
        Current.SetCurrentProgress(part);
    }

    /// <summary>All of the town but its buildings steps back.</summary>
    public void Dim(bool on)
    {
        if (!_scenery.Exists()) return;
        _dimming?.Kill();
        // Starting from the present colour avoids a jump when a running fade is cut short.
        var (town, from, to) = (_scenery, _scenery.Colour, on ? new(0x808080) : Colour.White);
        _dimming = Tween.Run(0f, 1f, 0.2, part => town.Colour = Colour.Lerp(from, to, part), owner: town);
    }

    /// <summary>A routine that catches up with the manager, if a hammer has been at work.</summary>
    public IEnumerator Build()
    {
        var finished = Town.mNowNode > mNowBuilging;
        // _progress is a copy of the manager's value, so an exact match means that there is
        // nothing to play.
        if (!finished && Town.mLevelProgress == _progress) yield break;
        (mSmokeObj.WorldPosition, mSmokeObj.ActiveSelf) = (Site.WorldPosition, true);
        Town.PlaySound("do_building");
        // When a building is finished, the manager's progress already belongs to the next one, so
        // the bar runs to 1 instead.
        mSliderSmoothMgr.SetValueSmooth(_progress = finished ? 1 : Town.mLevelProgress, 1.3f, ShowProgress);
        // Slightly longer than the bar's 1.3 seconds, so the bar arrives before the dust goes.
        yield return Wait.Seconds(1.4);
        mSmokeObj.ActiveSelf = false;
        if (!finished) yield break;

        Dim(true);
        Current.PlayAnimation("built");
        PlayAnimation("hit");
        Town.PlaySound("building_one");
        // _award is still the finished building's; ShowCurrent replaces it below, after the
        // flight.
        Rewards.Fly(mIndieGameAwardPanel.Node, _award);
        yield return Wait.Seconds(2);
        // The town stays dim if the manager has a level award to show.
        Dim(Town.mShowLevelAward);
        ShowCurrent();
    }
}
