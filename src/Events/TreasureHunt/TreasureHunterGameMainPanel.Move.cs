/*
 * Moves the piece and the view over the board. A roll and a passed clown both start PlayerMove,
 * which takes its target from the manager, walks there, clears or stows what lies on the node and
 * frees the controls through OnPlayerMoveEnd. Boxes that the magic adds or upgrades wait in
 * _trips, and Travel takes the view to each and then back to the piece. Follow and
 * ResetMapPanelOffset stop the running scroll before they set a new one, so that two don't pull at
 * the content.
 */
using System.Collections;
using Engine.Animation;

namespace Events.TreasureHunt;

public sealed partial class TreasureHunterGameMainPanel
{
    /// <summary>The piece rests this far left of the view's middle, so that the way ahead shows.</summary>
    const float PlayerOffset = 260;

    /// <summary>What is this near to the view is drawn: bridges and trees reach beyond their island.</summary>
    const float Beyond = 220;

    /// <summary>Boxes that the magic has changed; the view visits one after the other.</summary>
    readonly Queue<(int Node, Action Show)> _trips = [];

    /// <summary>
    /// NaN equals nothing, so the first LateUpdate after the stones are laid does its work even if
    /// the content hasn't moved.
    /// </summary>
    Motion? _view;
    (float X, float Width) _seen = (float.NaN, 0);

    protected override void LateUpdate()
    {
        var (view, now) = (mContent.Parent!, (mContent.LocalPosition.X, mContent.Parent!.Size.X));
        if (mEndNode == 0 || now == _seen) return;
        _seen = now;
        var half = view.Size.X / 2 + Beyond;
        nodes.Show(view.WorldPosition.X - half, view.WorldPosition.X + half,
            (node, seen) => _things.GetValueOrDefault(node)?.ActiveSelf = seen);
    }

    /// <summary>Where the content lies when the view rests on a node.</summary>
    float OffsetOf(int node)
    {
        var view = mContent.Parent!;
        var leftmost = view.Corner.X - mContent.Corner.X;
        // Puts the node 260 left of the view's middle, then keeps the content's edges from coming
        // inside the view. With a view from -500 to 500 and content 5000 wide whose corner is at
        // 0, the offset stays between -4500 and -500: a node at 2000 gives -2260, one at 100 would
        // give -360 and gets -500. Content narrower than the view lies at its left edge.
        var wanted = view.Corner.X + view.Size.X / 2 - PlayerOffset - mContent.ToLocal(Stone(node).WorldPosition).X;
        return Math.Min(leftmost, Math.Max(wanted, leftmost + view.Size.X - mContent.Size.X));
    }

    void Scroll(float x) => mContent.LocalPosition = mContent.LocalPosition with { X = x };

    void ResetMapPanelOffset()
    {
        _view?.Kill();
        mScrollRect.Stop();
        Scroll(OffsetOf(nowNodeIndex));
        LateUpdate();
    }

    IEnumerator SmoothMovePosNode(int node)
    {
        var way = Math.Abs(OffsetOf(node) - mContent.LocalPosition.X);
        if (way < 1) yield break;
        // A way of 2500 takes one second; below 1250 it is half a second, and from 3750 on one and
        // a half.
        var seconds = Math.Clamp(way * 0.0004f, 0.5f, 1.5f);
        Follow(node, seconds);
        yield return Wait.Seconds(seconds);
    }

    void Follow(int node, float seconds)
    {
        _view?.Kill();
        mScrollRect.Stop();
        _view = Tween.Run(mContent.LocalPosition.X, OffsetOf(node), seconds, Scroll, owner: this);
    }

    /// <summary>Walks to the manager's node, so a clown or the board's end cuts the move short.</summary>
    IEnumerator PlayerMove()
    {
        // Both are fixed before the first wait, since nowNodeIndex changes with each stone. From
        // node 10 to the manager's node 14 there are 4 steps.
        var (from, steps) = (nowNodeIndex, Math.Min(Hunt.mNowNode, mEndNode) - nowNodeIndex);
        SetBlcakPanelList(true, canLeave: false);
        yield return SmoothMovePosNode(from);
        OnPlayerMoveStart(steps);
        yield return Wait.Seconds(0.5);
        if (steps > 0) Follow(from + steps, steps * mTreasureHunter.stepTime + 0.3f);
        yield return mTreasureHunter.Walk(nodes.Stones, VirtualPlayer.Way(from - 1, steps, mEndNode), stone =>
        {
            // Stones count from 0 and nodes from 1. On a move from node 10, stone 10 is node 11
            // and uses up coin 0 and mark 0; a step without a coin or mark is passed over.
            nodes.MarkWay(nowNodeIndex = stone + 1);
            _coins.ElementAtOrDefault(stone - from)?.Get<Animator>()!.Trigger("out");
            mTreasureHunterGameCandidateNodeUIList.ElementAtOrDefault(stone - from)?.Node.ActiveSelf = false;
            return null;
        });
        var landed = _things.GetValueOrDefault(nowNodeIndex);
        ShowWin(landed?.Get<TreasureHunterGameAwardNodeUI>());
        yield return Wait.Seconds(landed == null ? 0.1 : 0.5);

        Hunt.TreasureHunterGameMoveEnd();
        // A reward is used up where it lies. A box leaves the board if the move has filled a slot;
        // otherwise, as with a clown, the thing stays on its node.
        if (landed?.Get<TreasureHunterGameAwardNodeUI>() != null) Take(nowNodeIndex)!.Destroy();
        else if (mTreasureHunterGameChestSlotUI.Find(static slot => slot.mSlotIndex == Hunt.mNewAddSlotIndex)
            is { } slot)
            FlyInto(slot, Take(nowNodeIndex));
        OnPlayerMoveEnd();
        CheckFinalAward();
    }

    /// <summary>Lays a coin on each node of the way.</summary>
    void OnPlayerMoveStart(int rollNum)
    {
        foreach (var (i, coin) in _coins.Index())
        {
            // Hides every coin first, so that none is left from a longer move before.
            coin.ActiveSelf = false;
            if (i >= rollNum) continue;
            coin.WorldPosition = Stone(nowNodeIndex + i + 1).WorldPosition;
            this.After(i * 0.06f, () => coin.ActiveSelf = true);
        }
    }

    void ShowWin(TreasureHunterGameAwardNodeUI? award)
    {
        award?.PlayAnimation("win");
        if (award?.IsCoins == true) Payout.Fly(award.Node);
        if (Hunt.WonCoins <= 0) return;
        mTreasureHunter.Node.Write("Won/Text", "+" + Utilities.ThousandSeparatorNumber(Hunt.WonCoins));
        mTreasureHunter.PlayAnimation("won");
    }

    /// <summary>
    /// What arrives is made anew from the slot's record: an upgraded box has become one of the next type.
    /// </summary>
    void FlyInto(TreasureHunterGameChestSlotUI slot, Node? box)
    {
        Hunt.PlaySound("stow");
        box?.Get<TreasureHunterGameTreasureBoxUI>()?.FlyTo(Node.Find("Front")!, slot.Node.WorldPosition, 1, 0.4f);
        // Waits as long as the flight takes, so that the slot fills when the box arrives.
        this.After(0.4f, () =>
        {
            box.Living()?.Destroy();
            Fill(slot);
        });
    }

    void OnAddServerTreasureBoxMsg(int pos, string strType) =>
        Visit(pos, () => PlaceBox(pos, strType)?.PlayAnimation("in"));

    void OnRefreshUpgradeTreasureBoxMsg(int posNode)
    {
        if (_things.GetValueOrDefault(posNode)?.Get<TreasureHunterGameTreasureBoxUI>() is { } box)
            Visit(posNode, box.Upgrade);
    }

    void Visit(int node, Action show)
    {
        _trips.Enqueue((node, show));
        // A trip stays in the queue until it has been shown, so one that is added meanwhile makes
        // the count at least two and is left to the Travel that already runs.
        if (_trips.Count == 1) Run(Travel());
    }

    IEnumerator Travel()
    {
        SetBlcakPanelList(true);
        yield return Wait.Seconds(0.5);
        for (; _trips.TryPeek(out var trip); _trips.Dequeue())
        {
            yield return SmoothMovePosNode(trip.Node);
            trip.Show();
            Hunt.PlaySound("buff");
            yield return Wait.Seconds(1.2);
        }
        yield return SmoothMovePosNode(nowNodeIndex);
        // Marks the way anew, as there may now be new boxes on it, and frees the controls.
        OnPlayerMoveEnd();
    }

    void OnMagicBuffSelectOnePosNodeBeginMsg()
    {
        SetBlcakPanelList(true);
        mContent.Get<Animator>("BlackMask")!.Trigger("normal");
        mTreasureHunter.PlayAnimation("wild");
        Run(SmoothMovePosNode(nowNodeIndex));
    }
}
