namespace Themes.RedScreens;

public class VuruzuDezeVuvIzoVavMachineController : MachineController
{
    /// <summary>Also a spin that won nothing gets its pause before the respin.</summary>
    public override void StartAutoFreespin() =>
        machineGameState.Continue(gameConfigs.TileAnimationDuration, machineGameState.Respin);
}
