using Engine.Input;

namespace Spare.Effects;

/// <summary>Particles that follow the finger while it touches the screen.</summary>
public sealed class DragPartical : Component
{
    public Particles? DragGo;

    protected override void Update()
    {
        if (!DragGo.Exists()) return;
        var pointer = InputService.Of(Stage).Pointer;
        if (!pointer.Down)
        {
            DragGo.Stop();
            return;
        }
        DragGo.Node.WorldPosition = pointer.Position;
        if (!DragGo.Playing) DragGo.Play();
    }
}
