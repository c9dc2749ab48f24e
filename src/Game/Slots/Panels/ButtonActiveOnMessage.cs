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
    bool _awake = true;

    /// <summary>Whether a tap would do anything now.</summary>
    protected virtual bool IsUseful => true;

    protected override void Created()
    {
        button = Get<Button>();
        Listen(SlotControllerConstants.DisactiveButtons, Disactive);
        Listen(SlotControllerConstants.ActiveButtons, Active);
        Listen<bool>(SlotControllerConstants.OnBottomButtonActive, ShowFace);
    }

    protected void OnClick(Action click) => MonoFun.SetButtonOnClick1(button, click);

    void Active() => Switch(true);
    void Disactive() => Switch(false);

    void Switch(bool on)
    {
        _awake = on;
        Refresh();
    }

    /// <summary>Its use may have changed.</summary>
    protected void Refresh() => MachineButtons.Switch(button, _awake && IsUseful);

    // The button's own plate goes with what lies on it.
    void ShowFace(bool shown)
    {
        if (Get<Image>() is { } plate) plate.Enabled = shown;
        if (Node.Children.Count > 0) Node.Children[0].ActiveSelf = shown;
    }
}
