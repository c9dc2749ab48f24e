using System.Numerics;
using Engine.Animation;

namespace Spare.Lists;

/// <summary>
/// Turns the pages of a scroll view with arrows: the children "BtnLeft" and "BtnRight", or "BtnTop" and "BtnBottom".
/// Each is gone at its end.
/// </summary>
public class ScrollViewPanel : Component
{
    ScrollView? _view;
    Node? _back, _on;

    /// <summary>Pages for each tap.</summary>
    public float sliderMoveF = 1;

    bool Across => _view!.Horizontal;

    protected override void Created()
    {
        _view = Get<ScrollView>();
        if (_view == null) return;
        _back = Bind(Across ? "BtnLeft" : "BtnTop", -1);
        _on = Bind(Across ? "BtnRight" : "BtnBottom", 1);
        _view.Scrolled.Add(_ => Refresh());
    }

    protected override void Started() => Refresh();

    Node? Bind(string name, int way) => MonoFun.FindButtonAndSetOnClick(Node, name, () => Turn(way))?.Node;

    void Turn(int way)
    {
        if (_view?.Content is not { } content) return;
        Vector2 room = content.Size - _view.ViewSize, page = _view.ViewSize * sliderMoveF,
            at = content.AnchoredPosition;
        // Content moves against the way in which the view goes on, and y grows upwards.
        var to = Across ? at with { X = Math.Clamp(at.X - way * page.X, Math.Min(0, -room.X), 0) }
            : at with { Y = Math.Clamp(at.Y + way * page.Y, 0, Math.Max(0, room.Y)) };
        _view.Stop();
        content.MoveTo(to, 0.3);
    }

    void Refresh()
    {
        if (_view?.Content is not { } content) return;
        var (at, room) = Across ? (-content.AnchoredPosition.X, content.Size.X - _view.ViewSize.X)
            : (content.AnchoredPosition.Y, content.Size.Y - _view.ViewSize.Y);
        MonoFun.SetSceneObject_Active(_back, at > 1);
        MonoFun.SetSceneObject_Active(_on, at < room - 1);
    }
}
