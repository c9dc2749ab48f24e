using System.Numerics;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>
/// A copy of its first child for each cell, or each reel: frames, locks, lights. Its node must be as large as the
/// reels. The copies are made anew with every layout, so ask for them each time.
/// </summary>
public class ReelMarks : Component
{
    /// <summary>One for each reel instead of each cell.</summary>
    public bool perReel;

    /// <summary>The copies begin hidden.</summary>
    public bool hidden;

    /// <summary>Whose reels it follows, where the scene has several machines.</summary>
    public MachineController? machine;

    readonly Dictionary<(int Reel, int Row), Node> _marks = [];

    /// <summary>The machine that was laid out last.</summary>
    protected MachineController? Followed { get; private set; }

    public IEnumerable<Node> All => _marks.Values;

    /// <summary>After each layout: the marks are blank.</summary>
    public Signal Made { get; } = new();

    /// <summary>Null where there is no such reel or row.</summary>
    public Node? At(int reel, int row = 0) => _marks.GetValueOrDefault((reel, row));

    public void Show(int reel, int row, bool shown) => Fade.Switch(At(reel, row), shown);

    /// <summary>Shows a mark and plays a clip of its animator.</summary>
    public void Play(int reel, int row, string trigger) => Play(At(reel, row), trigger);

    public void HideAll()
    {
        foreach (var mark in _marks.Values) Fade.Out(mark);
    }

    internal void Follow(MachineController laidOut)
    {
        if (machine != null && machine != laidOut || Node.Children is not [var template, ..]) return;
        Followed = laidOut;
        template.ActiveSelf = false;
        foreach (var mark in _marks.Values) mark.DestroyNow();
        _marks.Clear();
        for (var reel = 0; reel < laidOut.Reels.Count; reel++)
        {
            var strip = laidOut.Reels[reel];
            Vector2 from = strip.Node.AnchorMin, size = strip.Node.AnchorMax - from;
            if (perReel) Add(reel, 0, from, from + size);
            for (var row = 0; !perReel && row < strip.ElementNumber; row++)
                if (strip.positionMap.TryGetValue(row, out var cell))
                    Add(reel, row, from + size * cell.Node.AnchorMin, from + size * cell.Node.AnchorMax);
        }
        Made.Raise();

        void Add(int reel, int row, Vector2 from, Vector2 to)
        {
            var mark = _marks[(reel, row)] = Copy.Of(template, Node, FormattableString.Invariant($"Mark_{reel}_{row}"));
            // The template's margins stay.
            var (low, high) = (template.OffsetMin, template.OffsetMax);
            mark.SetAnchors(from, to);
            (mark.OffsetMin, mark.OffsetMax, mark.ActiveSelf) = (low, high, !hidden);
        }
    }

    static void Play(Node? mark, string trigger)
    {
        Fade.Show(mark);
        MonoFun.FindAnimatorSetTrigger(mark, "", trigger);
    }
}
