using Engine.Input;

namespace Spare.Displays;

/// <summary>A field that also tells of clicks.</summary>
public sealed class InputFieldWithClick : InputField
{
    public Action? onPointerClick { get; set; }

    public override void OnClick(Touch touch)
    {
        base.OnClick(touch);
        onPointerClick?.Invoke();
    }
}
