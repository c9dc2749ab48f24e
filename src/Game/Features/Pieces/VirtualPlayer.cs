using System.Collections;
using System.Numerics;
using Engine.Animation;
using Game.Audio;

namespace Game.Features.Pieces;

/// <summary>The player's piece on a board.</summary>
public class VirtualPlayer : PlayAnimatorMono
{
    /// <summary>Seconds for one hop, and its height.</summary>
    public float stepTime = 0.22f, hop = 40;

    /// <summary>The clips while it walks and after; the sound of each landing.</summary>
    public string walking = "move", standing = "idle", stepSound = "Click";

    Motion? _move;

    public bool IsWalking { get; private set; }

    public void SetLocalPosition(float x, float y) => Node.LocalPosition = new(x, y);
    public void SetPosition(float x, float y) => Node.WorldPosition = new(x, y);

    /// <summary>Ends a move that is still on its way, whose cell may be gone.</summary>
    public void StandOn(Node cell)
    {
        _move?.Finish();
        Node.WorldPosition = cell.WorldPosition;
    }

    /// <summary>The cells that a piece enters from the one it stands on; below 0 it walks back.</summary>
    /// <param name="round">The last cell leads to the first; otherwise the walk stops at the ends.</param>
    public static IEnumerable<int> Way(int from, int steps, int cells, bool round = false) =>
        Enumerable.Range(1, Math.Abs(steps))
        .Select(step => from + step * Math.Sign(steps))
        .Select(cell => round ? (cell % cells + cells) % cells : cell)
        .TakeWhile(cell => cell >= 0 && cell < cells);

    /// <summary>A routine that hops from cell to cell. The board may move meanwhile.</summary>
    /// <param name="landed">Takes each cell's number; the walk waits for the routine that it gives back, if
    /// any.</param>
    public IEnumerator Walk(IReadOnlyList<Node> cells, IEnumerable<int> way, Func<int, IEnumerator?>? landed = null)
    {
        IsWalking = true;
        PlayAnimation(walking);
        foreach (var cell in way)
        {
            yield return MoveTo(cells[cell], stepTime, hop);
            if (stepSound != "") AudioEntity.Instance.PlayEffect(stepSound);
            if (landed?.Invoke(cell) is { } pause) yield return pause;
        }
        PlayAnimation(standing);
        IsWalking = false;
    }

    /// <summary>A routine for one move in an arc: a hop, a leap, or without height a slide.</summary>
    public IEnumerator MoveTo(Node cell, float seconds, float height = 0)
    {
        var from = Node.LocalPosition;
        var arrived = false;
        _move = Tween.Run(0f, 1f, seconds, part =>
        {
            if (cell.Destroyed) return;
            Node.WorldPosition = cell.WorldPosition;
            Node.LocalPosition =
                Vector2.Lerp(from, Node.LocalPosition, part) + new Vector2(0, 4 * height * part * (1 - part));
        }, ActionCurve.Linear, end: () => arrived = true, owner: Node);
        yield return Wait.While(() => !arrived);
    }

    protected override void Hidden() => IsWalking = false;
}
