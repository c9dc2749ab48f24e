namespace Spare.Effects;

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
