using Engine.Animation;

namespace Themes.Wheels.ZivizIzidava;

/// <summary>The lantern swings and the frame glows as the reels start.</summary>
public class ZivizIzidavaMachineController : MachineController
{
    public Animator? mSpinLight, mFrameLight;

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        MonoFun.PlayAnimation(mSpinLight, "spin");
        MonoFun.PlayAnimation(mFrameLight, "spin");
    }

    public override void OnAllReelsStop()
    {
        MonoFun.PlayAnimation(mFrameLight, "idle");
        base.OnAllReelsStop();
    }
}
