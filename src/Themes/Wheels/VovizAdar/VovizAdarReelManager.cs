namespace Themes.Wheels.VovizAdar;

/// <summary>Its free spins come from the bonus symbols.</summary>
public class VovizAdarReelManager : MachineController
{
    public override List<BaseSymbolElement> GetFreespinSymbols() => GetBonusGameSymbols();
}
