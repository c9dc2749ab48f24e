using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Audio;

namespace Game.Slots.Panels;

/// <summary>Pages side by side that slide one at a time. How the buttons look at the ends is the owner's.</summary>
public sealed class PageStrip(Node? content, Func<float> width)
{
    Motion? _slide;

    /// <summary>From 0.</summary>
    public int Page { get; private set; }

    public int Count => content?.Children.Count ?? 0;
    public bool First => Page == 0;
    public bool Last => Page >= Count - 1;
    public bool Sliding { get; private set; }

    /// <summary>Shows a page at once.</summary>
    public void Jump(int page)
    {
        if (content == null || page < 0 || page >= Count) return;
        content.AnchoredPosition = content.AnchoredPosition with { X = -width() * (Page = page) };
    }

    /// <summary>One page back (−1) or on (1); nothing while it slides, and beyond the ends.</summary>
    /// <param name="buttons">Runs at the end, before <paramref name="arrived"/> gets the new page.</param>
    public void Turn(int by, float seconds, Action buttons, Action<int> arrived)
    {
        if (Sliding || content == null || Page + by < 0 || Page + by >= Count) return;
        AudioEntity.Instance.PlayClickEffect();
        Page += by;
        Sliding = true;
        _slide = content.MoveTo(content.AnchoredPosition with { X = -width() * Page }, seconds, end: () =>
        {
            buttons();
            Sliding = false;
            arrived(Page);
        });
    }

    public void End() => _slide?.Kill();

    public static void Switch(Button? button, Image? image, bool on)
    {
        if (button != null) button.Interactable = on;
        if (image != null) image.Touch = on;
    }

    /// <summary>Moves the mark from one page's point to another's. False when there are no such points.</summary>
    public static bool Mark(List<Image>? points, int from, int to, string plain, string marked)
    {
        if (points == null || from >= points.Count || to >= points.Count) return false;
        if (plain != "") points[from].Style = plain;
        if (marked != "") points[to].Style = marked;
        return true;
    }
}
