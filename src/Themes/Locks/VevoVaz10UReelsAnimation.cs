/*
 * Turns win and respin cues into triggers of three optional animators: "normal" becomes "idle",
 * while "Big" would become "big" on mWinAni but "win" on mLightAni.
 */
using Engine.Animation;

namespace Themes.Locks;

public class VevoVaz10UReelsAnimation : HeldReelsAnimation
{
    public Animator? mLightAni, mWinAni, mRespinAni;

    public override void PlayWinLights(string trigger)
    {
        mWinAni?.Trigger(trigger == "normal" ? "idle" : trigger.ToLowerInvariant());
        mLightAni?.Trigger(trigger == "normal" ? "idle" : "win");
    }

    public override void PlayFirstRespinBeginAnimation() => mRespinAni?.Trigger("respin");

    public override void PlayFinishRespinAnimation() => mRespinAni?.Trigger("idle");
}
