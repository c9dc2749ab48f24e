namespace Themes.Nudges;

public class RuzedodEzerMachineController : MachineController
{
    /// <summary>In a ride no reel runs: there is nothing to hear and nothing to stop.</summary>
    public override void PlayStartSounds()
    {
        fastStopDisabled = machineGameState.currentIsRespin;
        if (!fastStopDisabled) base.PlayStartSounds();
    }
}
