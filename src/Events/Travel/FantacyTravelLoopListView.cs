using Engine.Animation;
using Engine.Input;
using System.Numerics;

namespace Events.Travel;

/// <summary>The postcards side by side. They follow the finger, and come to rest with one in the middle.</summary>
public sealed class FantacyTravelLoopListView : Component, IDraggable
{
    /// <summary>From one card to the next: wider than any window.</summary>
    const float Apart = 1400, Swipe = 60;

    [Child("Viewport/Content")] Node content = null!;

    Motion? _slide;
    int _page;

    /// <summary>Takes how far a swipe has gone to the right.</summary>
    [KeepOut] public Action<float>? Swiped;

    public Node Add(string screen)
    {
        var page = content.Add(Templates.Load(screen)!);
        page.AnchoredPosition = new(Apart * (content.Children.Count - 1), 0);
        return page;
    }

    public void SnapTo(int page, bool atOnce = false)
    {
        _slide?.Kill();
        var place = new Vector2(-Apart * (_page = page), 0);
        if (atOnce) content.AnchoredPosition = place;
        else _slide = content.MoveTo(place, 0.45f, ActionCurve.EaseOutCubic);
    }

    protected override void Update()
    {
        for (var i = 0; i < content.Children.Count; i++)
            content.Children[i].ActiveSelf = MathF.Abs(content.AnchoredPosition.X + Apart * i) < Apart - 1;
    }

    public void OnDragBegin(Touch touch) => _slide?.Kill();
    public void OnDrag(Touch touch) => content.AnchoredPosition += touch.Delta with { Y = 0 };

    public void OnDragEnd(Touch touch)
    {
        SnapTo(_page);
        if (MathF.Abs(touch.Position.X - touch.Start.X) >= Swipe) Swiped?.Invoke(touch.Position.X - touch.Start.X);
    }
}
