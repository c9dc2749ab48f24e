using System.Collections;
using System.Numerics;
using Engine.Graphics;
using Engine.Input;
using Engine.Messaging;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Controls;

/// <summary>
/// A button with any number of listeners. While it is held it gives way and shows its pressed style or picture; switched
/// off by <see cref="Control.Interactable"/> it shows the style "off", or its picture in gray.
/// </summary>
public class Button : Control
{
    const float DownTime = 0.06f, BackTime = 0.14f;

    Image? _image;
    string? _style, _picture, _shownStyle, _shownPicture;
    Routine? _motion;
    bool _held;

    public Signal Clicked { get; set; } = new();

    /// <summary>How far it gives way, in reference pixels.</summary>
    [Set] public float Depth { get; set; } = 5;

    /// <summary>The picture while it is held; empty for no change.</summary>
    [Set] public string PressedPicture { get; set; } = "";

    /// <summary>Off, being switched off doesn't show, as with tabs that mark the open page.</summary>
    [Set] public bool ShowsOff { get; set; } = true;

    /// <summary>Does what a tap does, if a tap would do anything now.</summary>
    public void Click()
    {
        if (Reacts) Clicked.Raise();
    }

    protected override void Shown() => ShowState();

    protected override void Hidden()
    {
        _held = false;
        _motion = null;
        Node.Nudge = default;
        ShowState();
    }

    public override void OnPress(Touch touch)
    {
        if (!Reacts) return;
        _held = true;
        ShowState();
        Move(-Depth, DownTime);
    }

    public override void OnRelease(Touch touch)
    {
        if (!_held) return;
        _held = false;
        ShowState();
        Move(0, BackTime);
    }

    public override void OnClick(Touch touch) => Click();
    public override void OnSubmit() => Click();

    void Move(float to, float seconds)
    {
        _motion?.Stop();
        _motion = Run(Steps());

        IEnumerator Steps()
        {
            var from = Node.Nudge.Y;
            for (float t = 0; t < 1; t += Clock.Step / seconds)
            {
                // Down evenly; back a little beyond the place and into it.
                var part = to < 0 ? t : 1 + 2.70158f * MathF.Pow(t - 1, 3) + 1.70158f * MathF.Pow(t - 1, 2);
                Node.Nudge = new(0, from + (to - from) * part);
                yield return null;
            }
            Node.Nudge = new(0, to);
        }
    }

    protected override void ShowState()
    {
        _image ??= Node.Get<Image>() ?? Node.GetBelow<Image>();
        if (!_image.Exists()) return;
        // What others have put on the image meanwhile is the new look to come back to.
        if (_style == null || _image.Style != _shownStyle) _style = _image.Style;
        if (_picture == null || _image.Picture != _shownPicture) _picture = _image.Picture;
        var off = ShowsOff && !Interactable;
        _image.Style = _shownStyle = _style == "" ? "" : off ? "off" : _held ? PressedStyle(_style) : _style;
        _image.Picture = _shownPicture = _held && PressedPicture != "" ? PressedPicture : _picture;
    }

    static string PressedStyle(string style) => style == "buy" ? "buyDown" : style;
}
