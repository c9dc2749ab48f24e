using Engine.Input;

namespace Spare.Effects;

/// <summary>A piece that moves by triggers and can be tapped.</summary>
public class PointerEvent_PalyAnimationMono : PlayAnimatorMono, IPressable
{
    Action? _onClick;

    public void SetOnClickCallBack(Action? callBack) => _onClick = callBack;

    public virtual void OnPress(Touch touch) { }
    public virtual void OnRelease(Touch touch) { }
    public virtual void OnClick(Touch touch) => _onClick?.Invoke();
}
