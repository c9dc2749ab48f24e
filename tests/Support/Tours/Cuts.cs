using System.Numerics;
using Game.Slots.Kit;
using Game.Slots.Runtime;

namespace Support.Tours;

/// <summary>
/// Judges what comes, goes, or turns bright or dark in a single frame. It may, as long as it's small; but not when it
/// covers well over a quarter of the window, nor when it stands there before its dialog or after it; nor a machine's
/// sign.
/// </summary>
sealed class Cuts(Dictionary<Node, Sighting> seen)
{
    /// <summary>A part of the window.</summary>
    const float Large = 0.28f;

    /// <summary>More than the window of the reels: over them lights may flash.</summary>
    const float LargeInMachine = 0.33f;

    /// <summary>What changes by less of its light from frame to frame is fading.</summary>
    const float Sudden = 0.5f, SuddenColour = 0.35f;

    const float LeastArea = 1200;

    /// <summary>Of a machine's signs and plates, in pixels. They fade, or move by a clip.</summary>
    const float SignWidth = 150, SignHeight = 80;

    /// <summary>Frames after which a new dialog's veil covers what lies below.</summary>
    const int Veiled = 12;

    const string Comes = "is there at once", Goes = "is gone at once", Changes = "turns bright or dark at once";

    /// <summary>The window is judged by so many points.</summary>
    const int Columns = 16, Rows = 8;

    readonly List<(Node Node, Sighting Sighting, string What)> _cuts = [];
    readonly Dictionary<UIDialog, long> _opened = [];
    readonly HashSet<Node> _steady = [];

    public void Clear() => _opened.Clear();

    public void Meet(UIDialog dialog, long frame) => _opened.TryAdd(dialog, frame);

    /// <param name="light">Its colours, and how clear it is.</param>
    /// <param name="begins">Nobody has seen the frame before.</param>
    public void Note(Node node, Sighting sighting, Vector4 light, bool begins)
    {
        var look = sighting.Cover is { } cover ? (cover.Picture, cover.Style) : default;
        // Another picture in its place.
        if (look != sighting.Look) (sighting.Look, sighting.Light) = (look, default);
        sighting.IsCut = !begins && IsSudden(sighting.Light, light);
        if (sighting.IsCut)
            _cuts.Add((node, sighting, sighting.Light == default ? Comes : Changes));
        sighting.Light = light;
    }

    public void NoteGone(Node node, Sighting sighting)
    {
        sighting.IsCut = false;
        if (sighting.Light.W > Sudden) _cuts.Add((node, sighting, Goes));
    }

    /// <summary>After each frame, once what has gone is no longer among the seen.</summary>
    /// <param name="tapped">A tap has just been seen: what it puts away may go at once.</param>
    public void Judge(Vector2 window, long frame, bool tapped, Action<Node, string, string> found)
    {
        if (_cuts.Count == 0) return;
        var top = DialogManager.Top;
        if (top == null || frame < _opened.GetValueOrDefault(top, frame) + Veiled) JudgeSigns(frame, found);
        // Below a dialog nobody looks.
        _cuts.RemoveAll(cut => top != null && cut.Sighting.Dialog != top && !ComesOrGoes(cut.Sighting));
        if (_cuts.Exists(cut => ComesOrGoes(cut.Sighting))
            || _cuts.Sum(static cut => cut.Sighting.Size) > Large * window.X * window.Y)
        {
            LeaveOutRemade();
            if (tapped) _cuts.RemoveAll(cut => cut.What == Goes && !ComesOrGoes(cut.Sighting));
            NoteSteady(frame);
            foreach (var together in _cuts.Where(cut => cut.What == Changes
                || !IsHidden(cut.Sighting) && !(cut.What == Goes && GivesWay(cut.Sighting, frame)))
                .GroupBy(cut => Cause(cut.Node)))
            {
                var largest = together.MaxBy(static cut => cut.Sighting.Size);
                var part = Part(together.Select(static cut => cut.Sighting), window);
                var most = largest.Sighting.IsMachine && largest.What != Changes ? LargeInMachine : Large;
                if (part >= most || ComesOrGoes(largest.Sighting) && largest.Sighting.Size > LeastArea)
                    found(together.Key, largest.What, $"{part:0%} of the window, such as {largest.Node.Name}");
            }
        }
        _cuts.Clear();

        bool ComesOrGoes(Sighting sighting) => sighting.Dialog is { } dialog
            && (!dialog.Exists() || !dialog.Node.Active || _opened.GetValueOrDefault(dialog) == frame);
    }

    void JudgeSigns(long frame, Action<Node, string, string> found)
    {
        foreach (var (node, sighting, what) in _cuts)
            if (sighting is { IsMachine: true, Dialog: null, Cover: not null }
                && sighting.Area is { Width: >= SignWidth, Height: >= SignHeight }
                && (what == Comes && sighting.Since == frame
                    || what == Goes && node is { Destroyed: false, Active: false } && !GivesWay(sighting, frame))
                && !BelongsToReels(node) && !IsHidden(sighting))
                found(node, what, $"a sign of {sighting.Area.Size:0}, frame {frame}");
    }

    /// <summary>Symbols that win, and the lights of single reels, flash.</summary>
    static bool BelongsToReels(Node node) => node.GetAbove<ReelMarks>() != null
        || node.Parent is { } parent && parent.Children.Any(static part => part.Get<SymbolPicture>() != null);

    static bool IsSudden(Vector4 from, Vector4 to)
    {
        var change = Vector4.Abs(to - from);
        // The colour of something pale hardly shows.
        return change.W > Sudden || MathF.Min(from.W, to.W) > Sudden
            && MathF.Max(change.X, MathF.Max(change.Y, change.Z)) > SuddenColour;
    }

    /// <summary>
    /// All that shows something which was there before and hasn't changed. The pale parts of a new card were not.
    /// </summary>
    void NoteSteady(long frame)
    {
        _steady.Clear();
        foreach (var (node, sighting) in seen)
            if (!sighting.IsCut && sighting.Since < frame)
                for (var at = node; at != null && _steady.Add(at);) at = at.Parent;
    }

    /// <summary>The topmost node of which all has changed; for several side by side, the one that holds them.</summary>
    Node Cause(Node node)
    {
        for (; node.Parent != null && node.Get<UIDialog>() == null; node = node.Parent)
            if (_steady.Contains(node.Parent)) return node.Parent;
        return node;
    }

    /// <summary>
    /// What stays lies over it, as the next hour's sky does, or a scenery's sky and ground, one upon the other.
    /// </summary>
    bool IsHidden(Sighting cut)
    {
        var hidden = cut.Area.Bottom;
        foreach (var over in seen.Values.Where(other => other is { IsCut: false, Cover: not null, Light.W: > 0.8f }
            && (cut.IsCut ? other.Turn > cut.Turn : other.LastTurn > cut.Turn))
            .Select(static other => other.Area.Grow(2)).OrderBy(static area => area.Bottom))
            if (over.Left <= cut.Area.Left && over.Right >= cut.Area.Right && over.Bottom <= hidden)
                hidden = MathF.Max(hidden, over.Top);
        return hidden >= cut.Area.Top;
    }

    /// <summary>Something else has come in its place; that is judged in its turn.</summary>
    bool GivesWay(Sighting gone, long frame) => seen.Values.Any(other =>
        other.Since == frame && other.Area.Meet(gone.Area) is var both && both.Width * both.Height > gone.Size / 2);

    /// <summary>What is replaced by its like looks as before.</summary>
    void LeaveOutRemade()
    {
        for (var i = _cuts.Count - 1; i >= 0; i--)
            if (i < _cuts.Count && _cuts[i].Sighting is { IsCut: false } old
                && _cuts.FindIndex(cut => cut.Sighting.IsCut && IsLike(cut.Sighting, old)) is >= 0 and var like)
            {
                _cuts.RemoveAt(Math.Max(i, like));
                _cuts.RemoveAt(Math.Min(i, like));
            }
    }

    static bool IsLike(Sighting a, Sighting b) => Vector2.Distance(a.Area.Centre, b.Area.Centre) < 2
        && Vector2.Distance(a.Area.Size, b.Area.Size) < 2 && a.Look == b.Look && a.Cover?.Palette == b.Cover?.Palette;

    static float Part(IEnumerable<Sighting> cuts, Vector2 window)
    {
        var points = new bool[Columns * Rows];
        foreach (var cut in cuts.Where(static cut => cut.Cover != null))
            for (var i = 0; i < points.Length; i++)
                points[i] |= cut.Area.Contains(window * new Vector2((i % Columns + 0.5f) / Columns - 0.5f,
                    (i / Columns + 0.5f) / Rows - 0.5f));
        return points.Count(static point => point) / (float)points.Length;
    }
}
