using Engine.Objects;

namespace Engine.Controls;

/// <summary>
/// A scroll view on any number of entries that has objects only for those in sight. A provider makes the row of an
/// entry: it takes one with <see cref="NewRow"/>, fills it and hands it back, or gives nothing for an entry that shows
/// nothing.
/// </summary>
/// <remarks>
/// Templates lie below the child "Templates" or among the content's children. Rows may differ in size, also have none.
/// Count -1 makes an endless list, whose provider is asked for negative indexes too.
/// </remarks>
public partial class ListView : ScrollView
{
    readonly RowSizes _sizes = new();
    readonly List<ListRow> _shown = [], _spare = [];
    readonly HashSet<int> _empty = [];
    Func<ListView, int, ListRow?>? _provider;
    int _asked, _anchor = int.MinValue;
    float _laidAt = float.NaN, _laidLength;
    bool _laying, _again;

    /// <summary>Between two rows that have a size.</summary>
    [Set] public float Spacing { get; set; }

    /// <summary>How far beyond the view rows are kept ready.</summary>
    [Set] public float Ahead { get; set; } = 100;

    [Set] public Node? Templates { get; set; }

    public int Count => _sizes.Count;

    /// <summary>Whether it has been given entries since it was made.</summary>
    public bool Filled => _provider != null;

    /// <summary>The rows that have objects now, first to last.</summary>
    public IReadOnlyList<ListRow> Rows => _shown;

    /// <summary>
    /// How far the view's upper or left edge lies in the list, in pixels. Below 0 it is pulled down beyond its start.
    /// </summary>
    public float Offset
    {
        get => Content is not { } content ? 0 : Horizontal ? -content.AnchoredPosition.X : content.AnchoredPosition.Y;
        set
        {
            Prepare();
            var at = Content!.AnchoredPosition;
            Content.AnchoredPosition = Horizontal ? at with { X = -value } : at with { Y = value };
        }
    }

    /// <summary>The view's length along the list.</summary>
    public float Length => Horizontal ? ViewSize.X : ViewSize.Y;

    /// <summary>The greatest <see cref="Offset"/> that shows no emptiness.</summary>
    public float MaxOffset => MathF.Max(0, _sizes.Total - Length);

    protected override bool HasEnds => base.HasEnds && !_sizes.Endless;

    /// <summary>Starts over with these entries, at the first one.</summary>
    public void Fill(int count, Func<ListView, int, ListRow?> provider)
    {
        Prepare();
        Release();
        _provider = provider;
        _sizes.Reset(count, Spacing);
        Stop();
        ClearSnap();
        Offset = 0;
        Lay(clamp: true);
        if (!Snapping || Count == 0) return;
        Offset = SnapPlace(0);
        Lay(clamp: true);
    }

    /// <summary>Changes the number of entries. Rows in sight stay as they are until <see cref="Refresh()"/>.</summary>
    /// <param name="keepPlace">Off, it goes back to the start.</param>
    public void SetCount(int count, bool keepPlace = true)
    {
        if (_provider == null) return;
        _sizes.Resize(count);
        _empty.Clear();
        for (var i = _shown.Count - 1; i >= 0; i--)
            if (!_sizes.Has(_shown[i].Index)) Recycle(i);
        if (!keepPlace)
        {
            Stop();
            Offset = 0;
        }
        Lay(clamp: !IsDragging);
    }

    /// <summary>Asks the provider anew for all rows in sight.</summary>
    public void Refresh()
    {
        Release();
        Lay(clamp: !IsDragging);
    }

    /// <summary>Asks the provider anew for one entry, if it is in sight.</summary>
    public void Refresh(int index)
    {
        _empty.Remove(index);
        var at = _shown.FindIndex(r => r.Index == index);
        if (at >= 0) Recycle(at);
        Lay(clamp: false);
    }

    /// <summary>
    /// Shows an entry at the view's start, or that much further on. Beyond the last entry, the last one is meant.
    /// </summary>
    public void JumpTo(int index, float offset = 0)
    {
        if (_provider == null || Count == 0) return;
        if (!_sizes.Endless) index = Math.Clamp(index, 0, Count - 1);
        Stop();
        ClearSnap();
        _anchor = index;
        Offset = PlaceOf(index) - offset;
        Lay(clamp: true);
        _anchor = int.MinValue;
    }

    /// <summary>Where an entry starts. Before it was in sight this is a good guess.</summary>
    public float PlaceOf(int index) => _sizes.Start(index);

    /// <summary>How far a row's start lies behind the view's; negative for one that sticks out.</summary>
    public float PlaceInView(ListRow row) => _sizes.Start(row.Index) - Offset;

    /// <summary>The row of an entry, if it has one now.</summary>
    public ListRow? RowAt(int index)
    {
        foreach (var row in _shown)
            if (row.Index == index) return row;
        return null;
    }

    /// <summary>
    /// Tells the list that a row has another size than before. A row that was moved by hand stays where it is seen.
    /// </summary>
    public void Resized(int index)
    {
        if (RowAt(index) is not { } row) return;
        var moved = StartOf(row.Node) - row.Placed;
        SetSize(index, SizeOf(row.Node));
        if (MathF.Abs(moved) > 0.01f) Push(-moved);
        row.Placed = float.NaN;
        Lay(clamp: false);
    }

    /// <summary>A row object made from a template, new or used before; see <see cref="ListRow.Ready"/>.</summary>
    public ListRow NewRow(string template)
    {
        // The object that showed the same entry before is the best one: it may still be in the middle of something.
        var at = _spare.FindLastIndex(r => r.Template == template && r.Index == _asked);
        if (at < 0) at = _spare.FindLastIndex(r => r.Template == template);
        if (at >= 0)
        {
            var known = _spare[at];
            _spare.RemoveAt(at);
            return known;
        }
        Prepare();
        var source = Templates.Living()?.Find(template) ?? Content!.Find(template) ?? Viewport!.Find(template)
            ?? throw new InvalidOperationException($"'{Node}' has no row template '{template}'");
        source.ActiveSelf = false;
        var node = Copy.Of(source, Content);
        var row = node.GetOrAdd<ListRow>();
        (row.Template, row.List) = (template, this);
        node.ActiveSelf = true;
        return row;
    }

    protected override void Build()
    {
        Vertical = !Horizontal;
        base.Build();
        Templates ??= Node.Find("Templates");
        if (Templates != null) Templates.ActiveSelf = false;
        Content!.SetAnchors(Horizontal ? new(0, 0) : new(0, 1), Horizontal ? new(0, 1) : new(1, 1));
        Content.Pivot = Horizontal ? new(0, 0.5f) : new(0.5f, 1);
        (Content.OffsetMin, Content.OffsetMax) = (default, default);
    }

    protected override void Shown()
    {
        base.Shown();
        // Rows filled while hidden were not laid out.
        foreach (var row in _shown.ToArray()) Measure(row);
        _laidAt = float.NaN;
    }

    protected override void Settle()
    {
        if (_again || Offset != _laidAt || Length != _laidLength) Lay(clamp: _again && !IsDragging);
        Watch();
    }
}
