/*
 * Draws one postcard from the trip's current state. Init fixes the level, and InitBuild can then
 * be called again whenever that state changes. PlayBuildAnimation moves the shared stage counter
 * itself, then redraws from it.
 */
using System.Collections;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The postcard of one level, with its landmark as far as it is built.</summary>
public class FantacyTravelGameBuildingPanel : Component
{
    protected Node? build;

    public int mLevel { get; private set; }

    public void Init(int level)
    {
        mLevel = level;
        Node.GetBelow<FantacyTravelGameBuildingTipPanel>()?.Init(level);
        InitBuild();
    }

    public virtual void InitBuild()
    {
        // The picture is loaded once and kept, so a redraw only sets its stage. It stays null for
        // a level without one.
        build ??= FantacyTravelGameBuildingItemUI.Load(mLevel, Node.Find("ItemPanel")!);
        build?.Get<FantacyTravelGameBuildingItemUI>()!.InitUI(mLevel);
        Node.Switch("Lock", mLevel > Trip.mNowLevel);
        Node.Switch("Postmark", Trip.StageOf(mLevel) == FantacyTravelGameManager.Nodes);
    }

    /// <summary>A routine that raises the next stage.</summary>
    public IEnumerator PlayBuildAnimation()
    {
        MonoFun.FindAnimatorSetTrigger(build, "", "build");
        yield return Wait.Seconds(0.6);
        // StageOf reads this counter for the current level, so it must go up before Raise asks for
        // the stage.
        Trip.mBuildNode++;
        build?.Get<FantacyTravelGameBuildingItemUI>()!.Raise(Trip.StageOf(mLevel));
        yield return Wait.Seconds(1);
        InitBuild();
        if (Trip.StageOf(mLevel) == FantacyTravelGameManager.Nodes)
            build?.Get<FantacyTravelGameBuildingItemUI>()!.PlayBuildingItemFinishAni();
    }
}
