namespace Spare.Lists;

/// <summary>
/// Switches off what lies in the items of a scroll view that are far out of sight. For long rows of items that have to
/// exist all the time; others are better off in a list.
/// </summary>
public sealed class ScrollRectAutoHideMgr : Component
{
    ScrollView? _view;
    (float Place, System.Numerics.Vector2 Last) _seen = (float.NaN, default);

    /// <summary>Pixels beyond the view's edges.</summary>
    public float margin = 300;

    protected override void Created() => _view = Get<ScrollView>();

    protected override void LateUpdate()
    {
        if (_view?.Content is not { } content) return;
        var place = _view.Horizontal ? content.AnchoredPosition.X : content.AnchoredPosition.Y;
        // Also once the items have found their places.
        var last = content.Children is [.., var end] ? end.LocalPosition : default;
        if (last == _seen.Last && Math.Abs(place - _seen.Place) < margin / 3) return;
        _seen = (place, last);
        var view = _view.Viewport ?? _view.Node;
        var room = view.Size / 2 + new System.Numerics.Vector2(margin);
        foreach (var item in content.Children)
        {
            var away = System.Numerics.Vector2.Abs(
                view.ToLocal(item.ToWorld(item.Corner + item.Size / 2)) - view.Corner - view.Size / 2) - item.Size / 2;
            var on = _view.Horizontal ? away.X < room.X : away.Y < room.Y;
            foreach (var child in item.Children) child.ActiveSelf = on;
        }
    }
}
