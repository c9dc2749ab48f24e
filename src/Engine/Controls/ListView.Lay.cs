using System.Numerics;
using Engine.Layout;
using Engine.Objects;

namespace Engine.Controls;

public partial class ListView
{
    void Release()
    {
        _empty.Clear();
        for (var i = _shown.Count - 1; i >= 0; i--) Recycle(i);
    }

    void Recycle(int at)
    {
        var row = _shown[at];
        _shown.RemoveAt(at);
        if (row.Destroyed) return;
        _spare.Add(row);
        Stage.Guard(row.Recycle, $"row of '{Node}'");
    }

    /// <summary>Brings the rows in line with the view: takes away, makes and places.</summary>
    void Lay(bool clamp)
    {
        if (_provider == null) return;
        if (_laying)
        {
            // A row's code has changed the list while it was made.
            _again = true;
            return;
        }
        (_laying, _again) = (true, false);
        _spare.RemoveAll(static r => r.Destroyed);
        // What a row really measures can bring others into sight; with elastic ends it settles within a few rounds.
        for (var round = 0; round < 10; round++)
        {
            var made = Cover();
            if (clamp && HasEnds && Math.Clamp(Offset, 0, MaxOffset) is var place && MathF.Abs(place - Offset) > 0.01f)
                Offset = place;
            else if (!made) break;
        }
        foreach (var row in _shown) Place(row);
        if (!_sizes.Endless && MathF.Abs(SizeOf(Content!) - _sizes.Total) > 0.01f)
            Content!.SizeDelta = Horizontal
                ? Content.SizeDelta with { X = _sizes.Total } : Content.SizeDelta with { Y = _sizes.Total };
        foreach (var row in _spare)
            if (row.Exists()) row.Node.ActiveSelf = false;
        (_laidAt, _laidLength) = (Offset, Length);
        _laying = false;
    }

    bool Cover()
    {
        var keep = Ahead + 100;
        for (var i = _shown.Count - 1; i >= 0; i--)
        {
            var row = _shown[i];
            var start = row.Destroyed ? 0 : PlaceInView(row);
            if (row.Destroyed || start > Length + keep || start + _sizes.Size(row.Index) < -keep) Recycle(i);
        }
        var made = false;
        var nothing = 0;
        for (var i = _sizes.At(Offset - Ahead); _sizes.Has(i) && PlaceOf(i) <= Offset + Length + Ahead; i++)
        {
            if (_empty.Contains(i) || RowAt(i) != null) continue;
            made |= Make(i);
            // An endless list without a single row would go on for ever.
            nothing = _empty.Contains(i) ? nothing + 1 : 0;
            if (_sizes.Endless && nothing > 100) break;
        }
        return made;
    }

    bool Make(int index)
    {
        _asked = index;
        ListRow? row = null;
        try
        {
            row = _provider!(this, index);
        }
        catch (Exception e)
        {
            Stage.Report(e, $"row {index} of '{Node}'");
        }
        if (!row.Exists())
        {
            _empty.Add(index);
            SetSize(index, 0);
            return false;
        }
        // Objects that were there before come back by the provider alone.
        _spare.Remove(row);
        _shown.Remove(row);
        var at = _shown.FindIndex(r => r.Index > index);
        _shown.Insert(at < 0 ? _shown.Count : at, row);
        (row.List, row.Index, row.Placed) = (this, index, float.NaN);
        if (row.Node.Parent != Content) row.Node.SetParent(Content, keepPlace: false);
        row.Node.ActiveSelf = true;
        // A row that changes its size grows away from its start.
        row.Node.Pivot = Horizontal ? row.Node.Pivot with { X = 0 } : row.Node.Pivot with { Y = 1 };
        Measure(row);
        return true;
    }

    void Measure(ListRow row)
    {
        if (row.Node.Get<Fitter>() != null) row.Node.RebuildLayout();
        SetSize(row.Index, SizeOf(row.Node));
    }

    /// <summary>Learns a size. What is in sight stays where it is: sizes above the view push the view along.</summary>
    void SetSize(int index, float size)
    {
        float start = PlaceOf(index), end = PlaceOf(index + 1);
        var above = _sizes.Typical > 0 && index >= 0 && (_anchor == int.MinValue ? start < Offset : index < _anchor);
        _sizes.Set(index, size);
        if (above) Push(PlaceOf(index + 1) - end);
    }

    void Push(float by)
    {
        if (by != 0) Shift(Horizontal ? new(-by, 0) : new(0, by));
    }

    float SizeOf(Node node) => Horizontal ? node.Size.X : node.Size.Y;

    /// <summary>Where a row's node starts in the content, by its real place.</summary>
    float StartOf(Node node) => Horizontal ? node.OffsetMin.X : -node.OffsetMax.Y;

    void Place(ListRow row)
    {
        var start = PlaceOf(row.Index);
        if (row.Placed == start) return;
        row.Placed = start;
        var node = row.Node;
        var size = SizeOf(node);
        Vector2 min = node.AnchorMin, max = node.AnchorMax, low = node.OffsetMin, high = node.OffsetMax;
        if (Horizontal) (min.X, max.X, low.X, high.X) = (0, 0, start, start + size);
        else (min.Y, max.Y, low.Y, high.Y) = (1, 1, -start - size, -start);
        node.SetAnchors(min, max);
        (node.OffsetMin, node.OffsetMax) = (low, high);
    }
}
