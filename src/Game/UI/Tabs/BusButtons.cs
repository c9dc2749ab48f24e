using Engine.Controls;
using Engine.Graphics;
using Engine.Input;

namespace Game.UI.Tabs;

/// <summary>A button that rests while the machine spins, and whose first child is hidden during free spins.</summary>
public class ButtonActiveOnBus : Component
{
    protected Button? button;

    protected override void Created()
    {
        button = Get<Button>();
        Stage.Bus.Listen("DisactiveButtons", DisactiveButtons);
        Stage.Bus.Listen("ActiveButtons", ActiveButtons);
        Stage.Bus.Listen<bool>("OnBottomButtonActive", ChangeButton);
    }

    protected override void Gone()
    {
        Stage.Bus.Forget("DisactiveButtons", DisactiveButtons);
        Stage.Bus.Forget("ActiveButtons", ActiveButtons);
        Stage.Bus.Forget<bool>("OnBottomButtonActive", ChangeButton);
    }

    public void DisactiveButtons() => Set(false);
    public void ActiveButtons() => Set(true);

    public void ChangeButton(bool flag)
    {
        if (Node.Children.Count > 0) Node.Children[0].ActiveSelf = flag;
    }

    void Set(bool on)
    {
        if (button.Exists()) button.Interactable = on;
    }
}

/// <summary>A switch whose children "On" and "Off" show by turns.</summary>
public class MyToggleButton : Toggle;

/// <summary>Passes a drag on as messages with the way since the last one.</summary>
public sealed class TouchInputController1 : PointerRelay
{
    public string message = "TouchInputMsg";

    protected override bool TakesDrags => true;

    public override void OnDrag(Touch touch) => Stage.Bus.Send(message, touch.Delta.X, touch.Delta.Y);
}

/// <summary>A picture that catches all touches while it is told to.</summary>
public sealed class RaycastBlockPanel : Component
{
    public const string SetRaycastBlockPanelStatusMsg = "SetRaycastBlockPanelStatusMsg";

    protected override void Created() => Stage.Bus.Listen<bool>(SetRaycastBlockPanelStatusMsg, OnSetRaycastBlockPanelStatusMsg);
    protected override void Gone() => Stage.Bus.Forget<bool>(SetRaycastBlockPanelStatusMsg, OnSetRaycastBlockPanelStatusMsg);

    public void OnSetRaycastBlockPanelStatusMsg(bool flag)
    {
        if (Get<Image>() is { } image) image.Touch = flag;
    }
}
