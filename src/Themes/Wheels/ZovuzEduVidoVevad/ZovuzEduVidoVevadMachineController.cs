using Engine.Animation;

namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>Lights the running reels, and announces the wheel's respin.</summary>
public class ZovuzEduVidoVevadMachineController : MachineController
{
    public Animator? reelsLight, respinCall;

    // The view is still on its way down from the wheel.
    public override void StartAutoFreespin() => machineGameState.Continue(1.2, machineGameState.Respin);

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        MonoFun.PlayAnimation(reelsLight, machineGameState.currentIsRespin ? "respin" : "spin");
        if (!machineGameState.currentIsRespin) return;
        MonoFun.PlayAnimation(respinCall, "in");
        PlayTeaser(1.8f, null, () => MonoFun.PlayAnimation(respinCall, "hide"));
    }

    public override void OnAllReelsStop()
    {
        MonoFun.PlayAnimation(reelsLight, "hide");
        base.OnAllReelsStop();
    }
}
