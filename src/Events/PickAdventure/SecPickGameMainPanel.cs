/*
 * Scrolls the track to the present level and plays the passage to the next. SwitchRound jumps
 * there at once, while SwitchLevel runs a coroutine: the finished level, its respins if it has
 * them, then the next level or the final award.
 */
using System.Collections;
using Engine.Animation;

namespace Events.PickAdventure;

/// <summary>The track: it keeps the present level in sight, and leads on to the next.</summary>
public sealed class SecPickGameMainPanel : Component
{
    [Child("Viewport/Content")] Node mScrollViewContent = null!;

    List<SecPickGameLevelUI> mSecPickGameLevelUIList = [];

    /// <summary>Where the level in focus comes to rest, from the left.</summary>
    public float TestOffset = 400;

    static SecPickGameManager Manager => SecPickGameManager.Instance;

    protected override void Created()
    {
        mSecPickGameLevelUIList = Node.GetAllBelow<SecPickGameLevelUI>();
        Listen(SecPickMsg.SwitchRound, Focus);
        Listen(SecPickMsg.SwitchLevel, () => Run(SwitchLevel()));
        Focus();
    }

    SecPickGameLevelUI? Level(int order) => mSecPickGameLevelUIList.Find(level => level.myOrder == order);

    /// <summary>
    /// Past the last level no order matches, so the last one in the list is shown.
    /// </summary>
    void Focus() => ScrollTo(Rest(Level(Manager.mNowLevel) ?? mSecPickGameLevelUIList[^1]), 0);

    float Rest(SecPickGameLevelUI level) =>
        TestOffset - (level.Node.LocalPosition.X - mScrollViewContent.Corner.X);

    void ScrollTo(float x, double seconds)
    {
        var view = Get<ScrollView>()!;
        view.Stop();
        // A view of 1000 over content of 3000 allows -2000 to 0. Content narrower than the view
        // would give a positive bound, on which Clamp throws, hence the Min.
        var least = Math.Min(0, view.ViewSize.X - mScrollViewContent.Size.X);
        var place = mScrollViewContent.AnchoredPosition with { X = Math.Clamp(x, least, 0) };
        if (seconds > 0) mScrollViewContent.MoveTo(place, seconds, ActionCurve.EaseInOutSine);
        else mScrollViewContent.AnchoredPosition = place;
    }

    IEnumerator SwitchLevel()
    {
        // The manager already counts the new level as present, so the finished one is one below.
        if (Level(Manager.mNowLevel - 1) is not { } finished) yield break;
        finished.PlayAnimation("done");
        yield return Wait.Seconds(1);
        var respins = finished.mSecPickGameLevelRespinUI;
        if (respins != null)
        {
            ScrollTo(Rest(respins), 1);
            yield return Wait.Seconds(1);
            respins.RefreshSymbolUI();
            yield return Wait.Seconds(0.5);
        }
        if (Level(Manager.mNowLevel) is { } next)
        {
            ScrollTo(Rest(next), 1);
            yield return Wait.Seconds(1);
            next.PlayAnimation("unlock");
            respins?.LeadOn(Clock.Step, respins.CheckRespin);
            yield break;
        }
        ScrollTo(mScrollViewContent.AnchoredPosition.X - 200, 0.5);
        yield return Wait.Seconds(0.5);
        Manager.CheckFinalAward();
    }
}
