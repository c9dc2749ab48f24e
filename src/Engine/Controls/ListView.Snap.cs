using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <remarks>With <see cref="Snapping"/> on, the list never rests between two rows.</remarks>
public partial class ListView
{
    int? _target;
    int _nearest = int.MinValue;

    [Set] public bool Snapping { get; set; }

    /// <summary>
    /// The line in the view, and in each row, that are brought together: 0 at their start, 1 at their end.
    /// </summary>
    [Set] public float SnapAt { get; set; } = 0.5f;

    /// <summary>Seconds for most of the way.</summary>
    [Set] public float SnapTime { get; set; } = 0.3f;

    /// <summary>After a flick it waits until it has become this slow, in pixels a second.</summary>
    [Set] public float SnapBelow { get; set; } = 150;

    /// <summary>It has come to rest at an entry.</summary>
    public Signal<int> Snapped { get; set; } = new();

    /// <summary>Another entry is now nearest to the line.</summary>
    public Signal<int> NearestChanged { get; set; } = new();

    /// <summary>The entry nearest to the line.</summary>
    public int Nearest
    {
        get
        {
            if (_provider == null || Count == 0) return -1;
            int middle = _sizes.At(Offset + Length * SnapAt), best = middle;
            var nearest = float.MaxValue;
            for (var i = middle - 1; i <= middle + 1; i++)
            {
                var away = MathF.Abs(Line(i) - Offset);
                if (!_sizes.Has(i) || _empty.Contains(i) || away >= nearest) continue;
                (best, nearest) = (i, away);
            }
            return best;
        }
    }

    /// <summary>Goes to an entry and rests there, wherever it is.</summary>
    public void SnapTo(int index)
    {
        if (_provider == null || Count == 0) return;
        _target = _sizes.Endless ? index : Math.Clamp(index, 0, Count - 1);
    }

    /// <summary>Forgets where it was going; it settles at the nearest entry.</summary>
    public void ClearSnap() => _target = null;

    public override void OnDragBegin(Input.Touch touch)
    {
        _target = null;
        base.OnDragBegin(touch);
    }

    protected override void Glide(float step)
    {
        var speed = Horizontal ? -Velocity.X : Velocity.Y;
        if (_provider == null || Count == 0 || _target == null && (!Snapping || MathF.Abs(speed) > SnapBelow))
        {
            base.Glide(step);
            return;
        }
        var target = _target ?? Nearest;
        var place = SnapPlace(target);
        var away = MathF.Abs(place - Offset);
        if (away < 0.01f && speed == 0 && _target == null) return;
        if (away > 0.5f || MathF.Abs(speed) > 20)
        {
            Offset = Spring.Step(Offset, ref speed, place, SnapTime, step);
            Velocity = Horizontal ? new(-speed, 0) : new(0, speed);
            return;
        }
        Offset = place;
        Velocity = default;
        _target = null;
        Snapped.Raise(target);
    }

    /// <summary>The offset that brings an entry to the line.</summary>
    float Line(int index) => _sizes.Start(index) + (_sizes.Size(index) - Length) * SnapAt;

    /// <summary>The same as far as the ends allow.</summary>
    float SnapPlace(int index) => HasEnds ? Math.Clamp(Line(index), 0, MaxOffset) : Line(index);

    void Watch()
    {
        if (NearestChanged.Count == 0) return;
        var now = Nearest;
        if (now == _nearest) return;
        _nearest = now;
        NearestChanged.Raise(now);
    }
}
