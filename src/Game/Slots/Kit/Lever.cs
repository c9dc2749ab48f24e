/*
 * Triggers "pull" on the node's animator at each spin start; without an animator nothing happens.
 */
using Engine.Animation;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>Dips at each spin.</summary>
public sealed class Lever : Component
{
    protected override void Created() =>
        Listen(SlotControllerConstants.OnSpinStart, () => Get<Animator>()?.Trigger("pull"));
}
