/*
 * Gives coin symbols their value and their landing sound, both chosen by the symbol's tag. Fortune
 * symbols take the box value from the machine data, others the base value; the sound comes only
 * with the SmartEffect animation, after the base has started it.
 */
namespace Themes.Progress.VevedirerAririror;

/// <summary>A box shows its own value, a fortune symbol that of the free spins.</summary>
public sealed class VevedirerAririrorAnimatorElement : CoinValueElement
{
    protected override double Value(MachineData data) =>
        Is(VevedirerAririrorMachineData.IsFortune) ? ((VevedirerAririrorMachineData)data).BoxCoins : base.Value(data);

    public override void PlayAnimation(string animationId)
    {
        base.PlayAnimation(animationId);
        if (animationId != nameof(AnimationState.SmartEffect)) return;
        if (Is(VevedirerAririrorMachineData.IsBox)) Shows.Sound("blink1");
        else if (Is(VevedirerAririrorMachineData.IsFortune)) Shows.Sound("blink2");
    }

    bool Is(string tag) => ReelContronller.machineController.machineData.itemManager.HasTag(symbolValue, tag);
}
