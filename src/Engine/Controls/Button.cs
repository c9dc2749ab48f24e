using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Engine.Input;
using Engine.Messaging;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Controls;

/// <summary>
/// A button with any number of listeners. While it is held it gives way and shows its pressed style or picture;
/// switched off by <see cref="Control.Interactable"/> it shows the style "off", or its picture in gray.
/// </summary>
public class Button : Control
{
    const float DownTime = 0.06f, BackTime = 0.14f;

    Image? _image;
    Label? _label;
    // Marked, so that a copy of a held or switched off button knows what it looks like otherwise.
    [Set] Loan<string> _style, _picture, _words;
    [Set] Loan<Look> _look;
    Motion? _motion;
    Pose? _give;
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
        _motion?.Kill();
        if (_give != null) _give.Move = default;
        ShowState();
    }

    public override void OnPress(Touch touch)
    {
        if (!Reacts) return;
        _held = true;
        ShowState();
        Move(-Depth, DownTime, ActionCurve.Linear);
    }

    public override void OnRelease(Touch touch)
    {
        if (!_held) return;
        _held = false;
        ShowState();
        Move(0, BackTime, ActionCurve.EaseOutBack);
    }

    public override void OnClick(Touch touch) => Click();
    public override void OnSubmit() => Click();

    void Move(float to, float seconds, ActionCurve ease)
    {
        _motion?.Kill();
        var give = _give ??= Node.AddPose();
        _motion = Tween.To(() => give.Move, new Vector2(0, to), seconds, move => give.Move = move, ease, owner: this);
    }

    protected override void ShowState()
    {
        _image ??= Node.Get<Image>() ?? Node.GetBelow<Image>();
        _label ??= Node.Find("Text")?.Get<Label>();
        if (!_image.Exists()) return;
        var own = _style.Own(_image.Style);
        var off = ShowsOff && !Interactable;
        var down = own + "Down";
        // Styles with a pressed form are real buttons; anything else that can be tapped turns gray instead.
        var button = own != "" && Styles.Game.Shape(down) != null;
        _image.Style = _style.Lend(_image.Style, button && off ? "off" : button && _held ? down : null);
        _image.Picture = _picture.Lend(_image.Picture, _held && PressedPicture != "" ? PressedPicture : null);
        _image.Look = _look.Lend(_image.Look, off && !button ? Look.Gray : null);
        if (_label.Exists()) _label.Style = _words.Lend(_label.Style, button && off ? "off" : null);
    }

    /// <summary>
    /// A look that a graphic wears for a while. What others put on it meanwhile is the one to come back to.
    /// </summary>
    struct Loan<T>
    {
        bool _known;
        T _own, _shown;

        public T Own(T now)
        {
            if (!_known || !EqualityComparer<T>.Default.Equals(now, _shown)) (_own, _shown, _known) = (now, now, true);
            return _own;
        }

        public T Lend(T now, object? other)
        {
            Own(now);
            return _shown = other is T lent ? lent : _own;
        }
    }
}
