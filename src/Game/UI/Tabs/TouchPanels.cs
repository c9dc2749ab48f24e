using Engine.Controls;
using Engine.Graphics;
using Engine.Input;

namespace Game.UI.Tabs;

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

    protected override void Created() => Listen<bool>(SetRaycastBlockPanelStatusMsg, OnSetRaycastBlockPanelStatusMsg);

    public void OnSetRaycastBlockPanelStatusMsg(bool flag)
    {
        if (Get<Image>() is { } image) image.Touch = flag;
    }
}
