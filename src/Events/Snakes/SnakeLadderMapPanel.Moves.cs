/*
 * Plays a roll on the board as one coroutine. PlayerMove walks the piece a site at a time over
 * coins laid beforehand, takes the ladder or snake if the manager names one, then lets
 * CheckSnakeLadderGameTargetSiteAward open the box there. Every move goes through Go, which
 * updates nowNodeIndex at once, so later steps measure from the new site. OnRollEnd must come
 * last: it clears Temple.IsMoving, which until then keeps RefreshLevelMap from redrawing the
 * board.
 */
using System.Collections;
using System.Numerics;
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

public sealed partial class SnakeLadderMapPanel
{
    const float StepTime = 0.24f;

    [Child("Board/Coins")] Node coinPanel = null!;
    [Child("Board/SettlementPanel")] Node mAwardSettlementPanel = null!;
    [Child("CoinFly")] CommonBezierPathMove mCoinFlyPath = null!;

    /// <summary>Shows the stages of the last roll, then hands back to the manager.</summary>
    IEnumerator PlayerMove(int rollNum)
    {
        var stage = Temple.GetSnakeLadderGameTargetSiteNodeByType("step")!;
        // The walk stops at the last site: from 97 of 100 a six gives min(6, 3) = 3 steps and
        // three coins.
        var steps = Math.Min(rollNum, mapNodeList.Count - nowNodeIndex);
        var coins = OnPlayerMoveStartRefreshCoinUI(steps);
        RefreshMapPanelOffset(nowNodeIndex, 0.3f);
        yield return Wait.Seconds(0.5);
        foreach (var coin in coins)
        {
            yield return Go(nowNodeIndex + 1, "up", StepTime, height: 40);
            Sound("step");
            CollectCoin(coin);
            yield return Wait.Seconds(0.08);
        }

        // A jump counts as a climb when its target lies above the present site. Its time is worked
        // out before Go changes nowNodeIndex: a distance of 120 gives ceil(2.4) = 3 steps of 0.24
        // s, or 0.72 s.
        if (Temple.GetSnakeLadderGameTargetSiteNodeByType("jump") is { } jump)
        {
            var climbs = jump.targetSite > nowNodeIndex;
            yield return Wait.Seconds(0.3);
            Sound(climbs ? "climb" : "slide");
            yield return Go((stage = jump).targetSite, climbs ? "up_loop" : "down_loop",
                MathF.Ceiling(Distance(jump.targetSite) / 50) * StepTime);
        }
        else if (mSnakePathList.Exists(static snake => snake.ActiveSelf)
            && Temple.mPathList.Exists(path => path.IsSnake && path.begin == nowNodeIndex))
            mSnakeLadderPlayer.Say(nowNodeIndex, "SAVED BY MY HELMET!");
        mSnakeLadderPlayer.PlayAnimation("out");
        yield return Wait.Seconds(0.3);
        Temple.SnakeLadderMoveEnd();
        yield return CheckSnakeLadderGameTargetSiteAward(stage);
        yield return OnRollEnd();
    }

    /// <summary>Lays a coin on each site that the piece is going to pass.</summary>
    List<Node> OnPlayerMoveStartRefreshCoinUI(int steps) => [.. Enumerable.Range(0, steps).Select(i =>
    {
        // The list is built in full before the piece starts, so nowNodeIndex is still the starting
        // site here. The sixth coin comes in after 0.267 s, within the half second that PlayerMove
        // waits.
        var coin = Put(Templates.Load("SnakesCoin")!, coinPanel, nowNodeIndex + i + 1);
        this.After(i * 0.0534f, () => MonoFun.FindAnimatorSetTrigger(coin, "", "in"));
        return coin;
    })];

    void CollectCoin(Node coin)
    {
        coin.Write("Label", Temple.GetPlayMoveToCoins());
        MonoFun.FindAnimatorSetTrigger(coin, "", "taken");
        mCoinFlyPath.mFlyStartPos = coin;
        mCoinFlyPath.DoMissionStarFly(static () => Stage.Current.Bus.Send(SnakesMsg.TaskStep));
        this.After(1, coin.Destroy);
    }

    /// <summary>Opens the site's box, and follows a balloon or plane that comes out of it.</summary>
    IEnumerator CheckSnakeLadderGameTargetSiteAward(SnakeLadderGameTargetSiteData stage)
    {
        // Ends at once when the stage has no award or no living box stands on its site.
        if (stage.GetAwardNode() is not { } award || _boxes.GetValueOrDefault(stage.targetSite).Living() is not { } box)
            yield break;
        box.Node.SetParent(mAwardSettlementPanel, keepPlace: true);
        yield return box.OnPlayerMoveEnd(award, stage.targetSite);
        // The box is looked up again, as it may have gone while its award was shown.
        box.Living()?.Node.SetParent(mAwardPanel, keepPlace: true);

        var byBalloon = award.Type == SnakeLadderGameNodeItemUIAwardPanel.Balloon;
        if (!byBalloon && award.Type != SnakeLadderGameNodeItemUIAwardPanel.Plane) yield break;
        if (Temple.GetSnakeLadderGameTargetSiteNodeByType(byBalloon ? "up" : "end") is not { } flight) yield break;
        Sound(byBalloon ? "balloon_up" : "air_plane_fly");
        // Flight time follows distance within limits: 400 units make 2.4 s by balloon, but a plane
        // is held to 2 s.
        yield return Go(flight.targetSite, byBalloon ? "balloon" : "plane",
            Math.Clamp(Distance(flight.targetSite) * 0.006f, 1, byBalloon ? 2.9f : 2), height: 60);
        Sound("balloon_end");
        mSnakeLadderPlayer.PlayAnimation("out");
        yield return Wait.Seconds(0.5);
        // A balloon may land on a site with a box of its own, so the check runs again there; a
        // plane ends the chain.
        if (byBalloon) yield return CheckSnakeLadderGameTargetSiteAward(flight);
    }

    IEnumerator OnRollEnd()
    {
        UserProfile.Instance.JustSendMessage();
        if (Temple.mShowLevelAward)
        {
            Sound("level_end");
            mSnakeLadderPlayer.PlayAnimation("cheer");
            board.Get<Particles>("LevelEnd/Sparks")!.Play();
        }
        yield return Wait.Seconds(Temple.mShowLevelAward ? 2 : 0.5);
        // Only from here on does RefreshLevelMap act on a status message again.
        Temple.IsMoving = false;
    }

    /// <summary>
    /// This is no iterator: the site, animation and scroll change as soon as it is called, and only
    /// the returned movement is left for the caller to yield. The clamp to 1 and above keeps the
    /// list index below from going negative.
    /// </summary>
    IEnumerator Go(int site, string trigger, float seconds, float height = 0)
    {
        nowNodeIndex = Math.Clamp(site, 1, mapNodeList.Count);
        mSnakeLadderPlayer.PlayAnimation(trigger);
        RefreshMapPanelOffset(nowNodeIndex, seconds);
        return mSnakeLadderPlayer.MoveTo(mapNodeList[nowNodeIndex - 1], seconds, height);
    }

    float Distance(int site) =>
        Vector2.Distance(CreateSnakeLadderMapData.Place(nowNodeIndex), CreateSnakeLadderMapData.Place(site));
}
