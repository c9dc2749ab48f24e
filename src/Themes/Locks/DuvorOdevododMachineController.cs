namespace Themes.Locks;

public class DuvorOdevododMachineController : MachineController
{
    /// <summary>With true as a respin's reels start, with false when they have stopped.</summary>
    public const string RESPIN_REEL_ANIMATION = "RESPIN_REEL_ANIMATION";

    public override void ReelsStartRun()
    {
        if (machineGameState.currentIsRespin) Stage.Bus.Send(RESPIN_REEL_ANIMATION, true);
        base.ReelsStartRun();
    }

    public override void OnAllReelsStop()
    {
        if (machineGameState.currentIsRespin) Stage.Bus.Send(RESPIN_REEL_ANIMATION, false);
        base.OnAllReelsStop();
    }
}
