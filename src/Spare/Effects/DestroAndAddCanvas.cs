namespace Spare.Effects;

/// <summary>
/// Gives up its node's own place in the drawing order while something is shown over the whole screen.
/// </summary>
public sealed class DestroAndAddCanvas : Component
{
    public const string SetCanvasMsg = "SetCanvasMsg", AddCanvasMsg = "AddCanvasMsg";

    protected override void Created()
    {
        Listen(SetCanvasMsg, DestrtoryCanvas);
        Listen(AddCanvasMsg, AddCanvas);
    }

    public void DestrtoryCanvas() => Set(false);
    public void AddCanvas() => Set(true);

    void Set(bool own)
    {
        if (Get<Canvas>() is { } canvas) canvas.Override = own;
    }
}
