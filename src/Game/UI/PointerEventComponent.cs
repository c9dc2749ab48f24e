using Engine.Input;

namespace Game.UI;

/// <summary>An object that is no button but can be tapped. One callback, not a list.</summary>
public class PointerEventComponent : Engine.Controls.PointerRelay
{
    Action? _onClick;

    public void SetOnClickCallBack(Action? callBack) => _onClick = callBack;

    public override void OnClick(Touch touch) => _onClick?.Invoke();
}
