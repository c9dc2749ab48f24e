namespace Themes.Wheels.RodaVudez;

/// <summary>
/// The wheel's sign spins up with the drums that bring the wheel; a hurried stop settles the multiplier.
/// </summary>
public class RodaVudezMachineController : MachineController
{
    public override void ReelsStartRun()
    {
        var wheel = machineData.awardProcess is { wb: true, bt: 1 };
        MonoFun.PlayAnimation((reelsAnimation as RodaVudezReelsAnimation)?.WheelWinAnimator, wheel ? "in" : "normal");
        base.ReelsStartRun();
    }

    public override void StopRun()
    {
        if (State == GameState.RUNNING && fastStop)
            MonoFun.PlayAnimation((freespinGame as RodaVudezFreespinGame)?.freespinAnimator, "win");
        base.StopRun();
    }
}
