using Engine.Input;

namespace Spare.Effects;

/// <summary>Passes a drag on as messages with the way since the last one.</summary>
public sealed class TouchInputController1 : PointerRelay
{
    public string message = "TouchInputMsg";

    protected override bool TakesDrags => true;

    public override void OnDrag(Touch touch) => Stage.Bus.Send(message, touch.Delta.X, touch.Delta.Y);
}
