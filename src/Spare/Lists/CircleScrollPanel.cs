using System.Numerics;
using Engine.Input;

namespace Spare.Lists;

/// <summary>
/// A row of cards without an end that moves on by itself, one card after another, and shows the middle one larger. It
/// lies on a horizontal list whose rows snap; the player's hand makes it wait.
/// </summary>
public class CircleScrollPanel : Component
{
    ListView? _list;
    float _wait;
    int _count;

    /// <summary>Seconds on each card.</summary>
    public float pauseTime = 3;

    /// <summary>Scale of the card in the middle; the others have their own size.</summary>
    public float middleScale = 1.15f;

    public bool AutoScroll = true;

    /// <summary>So many cards fill the width; with 0 they keep their own size.</summary>
    public int ShowNumber;

    /// <summary>The part of its place that a card fills then.</summary>
    public Vector2 ElementLocalSize = new(0.8f);

    /// <summary>The card in the middle.</summary>
    public int index => _count == 0 ? -1 : Wrap(List.Nearest);

    ListView List => _list ??= Get<ListView>() ?? throw new InvalidOperationException($"'{Node}' has no list");

    /// <summary>As <see cref="ListView.Fill"/>. A single card stands still.</summary>
    public void Fill(int count, Func<ListView, int, ListRow?> provider)
    {
        _count = count;
        List.Snapping = true;
        var place = List.ViewSize / new Vector2(Math.Max(1, ShowNumber), 1);
        if (ShowNumber > 0) List.Spacing = place.X * (1 - ElementLocalSize.X);
        List.Fill(count > 1 ? -1 : count, (list, at) =>
        {
            var row = provider(list, Wrap(at));
            if (ShowNumber > 0) row?.Node.Size = place * ElementLocalSize;
            return row;
        });
        _wait = 0;
    }

    public void NextElement() => Go(1);
    public void PreElement() => Go(-1);

    void Go(int by)
    {
        if (_count < 2) return;
        _wait = 0;
        List.SnapTo(List.Nearest + by);
    }

    bool IsHeld => InputService.Of(Stage).Pointer is { Down: true, Over: { } under } && under.IsUnder(Node);

    int Wrap(int at) => (at % _count + _count) % _count;

    protected override void Update()
    {
        if (_count == 0) return;
        _wait = List.IsDragging || IsHeld ? 0 : _wait + Clock.Step;
        if (AutoScroll && _wait >= pauseTime) NextElement();
    }

    protected override void LateUpdate()
    {
        if (_count == 0 || List.Viewport is not { } view) return;
        var middle = List.Length / 2;
        foreach (var row in List.Rows)
        {
            // A card's pivot is its left edge: what it grows is shared between both sides.
            var width = row.Node.Size.X;
            var near = Math.Max(0, 1 - Math.Abs(List.PlaceInView(row) + width / 2 - middle) / (width + List.Spacing));
            var scale = 1 + (middleScale - 1) * near;
            row.Node.Scale = new(scale);
            row.Node.Pivot = new Vector2(0.5f);
        }
    }
}
