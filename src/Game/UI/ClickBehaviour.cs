using Engine.Controls;

namespace Game.UI;

/// <summary>A component that does something when the button on its node is clicked.</summary>
public abstract class ClickBehaviour : Component
{
    protected override void Created() => Get<Button>()?.Clicked.Add(OnClick);

    protected abstract void OnClick();
}
