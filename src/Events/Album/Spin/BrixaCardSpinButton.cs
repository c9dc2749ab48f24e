using Engine.Input;

namespace Events.Album.Spin;

/// <summary>
/// The lucky spin's button: a tap spins or hurries the reels, a hold goes on spinning until the next tap.
/// </summary>
public sealed class BrixaCardSpinButton : Button
{
    const double Hold = 1;

    Motion? _holding;
    bool _held;

    public Action? Spin { get; set; }

    public bool IsAuto
    {
        get;
        set => Node.Write("Text", (field = value) ? "STOP" : "SPIN");
    }

    protected override void Created()
    {
        base.Created();
        Listen("OnApplicationResume", () => IsAuto = false);
        Clicked.Add(() =>
        {
            if (_held) return;
            if (IsAuto) IsAuto = false;
            else Spin?.Invoke();
        });
    }

    public override void OnPress(Touch touch)
    {
        base.OnPress(touch);
        _held = false;
        if (IsAuto || !Interactable) return;
        _holding = this.After(Hold, () =>
        {
            // The last spin has ended meanwhile.
            if (!Interactable) return;
            IsAuto = _held = true;
            Spin?.Invoke();
        });
    }

    public override void OnRelease(Touch touch)
    {
        _holding?.Kill();
        base.OnRelease(touch);
    }
}
