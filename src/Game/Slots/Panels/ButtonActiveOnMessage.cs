using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// A button of a machine's bars: it rests while the reels run, and its face is away during free spins.
/// </summary>
public class ButtonActiveOnMessage : Component
{
    protected Button? button;

    Motion? _fading;

    /// <summary>Whether a tap would do anything now.</summary>
    protected virtual bool IsUseful => true;

    protected override void Created()
    {
        button = Get<Button>();
        Listen(SlotControllerConstants.DisactiveButtons, Refresh);
        Listen(SlotControllerConstants.ActiveButtons, Refresh);
        Listen<bool>(SlotControllerConstants.OnBottomButtonActive, ShowFace);
    }

    protected void OnClick(Action click) => MonoFun.SetButtonOnClick1(button, click);

    /// <summary>Its use may have changed.</summary>
    protected void Refresh() => MachineButtons.Switch(button, SlotController.MayAct && IsUseful);

    // The button's own plate goes with what lies on it.
    void ShowFace(bool shown)
    {
        if (Node.Children.Count > 0) Fade.Switch(Node.Children[0], shown);
        if (Get<Image>() is not { } plate) return;
        _fading?.Kill();
        if (shown) plate.Enabled = true;
        _fading = Tween.Run(plate.Alpha, shown ? 1 : 0, 0.15, alpha => plate.Alpha = alpha,
            shown ? ActionCurve.EaseOutQuad : ActionCurve.EaseInQuad, end: () => plate.Enabled = shown, owner: this);
    }
}
