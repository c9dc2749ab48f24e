using System.Numerics;
using Engine.Input;

namespace Game.UI;

/// <summary>An object that darkens while it is held.</summary>
public class ButtonPointerMask : PointerEventComponent
{
    static readonly Vector4 Dark = new(0.6f, 0.6f, 0.6f, 1);

    Pose? _mask;

    /// <summary>Has been used up: it neither darkens nor does anything.</summary>
    public bool IsClick;

    public override void OnPress(Touch touch)
    {
        if (!IsClick) (_mask ??= Node.AddPose()).Tint = Dark;
    }

    public override void OnRelease(Touch touch)
    {
        if (_mask != null) _mask.Tint = Vector4.One;
    }

    public override void OnClick(Touch touch)
    {
        if (!IsClick) base.OnClick(touch);
    }
}
