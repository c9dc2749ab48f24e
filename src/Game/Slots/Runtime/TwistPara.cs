using Engine.Graphics;

namespace Game.Slots.Runtime;

/// <summary>Bends a part of the machine's picture as on a drum, if the machine's configuration allows it.</summary>
public sealed class TwistPara : Component
{
    public bool ActivateTwistEffect;

    /// <summary>See <see cref="Drum.Depth"/>.</summary>
    public float parameterA = 0.5f;

    /// <summary>What is bent; nothing for its own node.</summary>
    public Node? rect;

    protected override void LateUpdate()
    {
        var drum = (rect.Living() ?? Node).GetOrAdd<Drum>();
        (drum.Depth, drum.Enabled) = (parameterA,
            ActivateTwistEffect && SlotController.Current?.slotMachineConfig is not { TwistEnable: false });
    }
}
