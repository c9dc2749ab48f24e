namespace Themes.Wheels.VovizAdar;

/// <summary>A bonus game's own spin button.</summary>
public class SpinForCustom : Component
{
    public Action? customAction { get; set; }

    protected override void Created() => Get<Button>()!.Clicked.Add(() => customAction?.Invoke());
}
