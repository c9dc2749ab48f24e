namespace Themes.Progress.VevedirerAririror;

public sealed class VevedirerAririrorMachineController : MachineController
{
    public const string OnReelsStartRunMsg = "OnReelsStartRunMsg";

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        Stage.Bus.Send(OnReelsStartRunMsg);
    }
}
