/*
 * Turns the stages of a spin into triggers on one optional light animator: "spin" for a plain run,
 * "bonus" for respins, "win" when the machine has a win and "idle" once the respins finish. The
 * shine is flashed apart from it, before the base class handles a respin and again at the respin's
 * end.
 */
using Engine.Animation;

namespace Themes.Locks;

/// <summary>Lights that follow spin, win and respin, and a flash as each respin begins.</summary>
public class Zuvidud5IRespinReelsAnimation : HeldReelsAnimation
{
    public Node? shineObj;
    public Animator? ReelLightAnimator;

    public override void PlayNormalAwardAnimation()
    {
        base.PlayNormalAwardAnimation();
        if (machineController.HasWin()) ReelLightAnimator?.Trigger("win");
    }

    public override void PlayFirstRespinBeginAnimation() => ReelLightAnimator?.Trigger("bonus");

    public override void PlayEndRespinEndAnimation() => ShowShineObj();

    public override void PlayRespiningAnimation(OnPreRunProcess onPreRunProcess)
    {
        ShowShineObj();
        base.PlayRespiningAnimation(onPreRunProcess);
        ReelLightAnimator?.Trigger("bonus");
    }

    public override void PlayNoRespinAnimation(OnPreRunProcess onPreRunProcess)
    {
        base.PlayNoRespinAnimation(onPreRunProcess);
        ReelLightAnimator?.Trigger("spin");
    }

    public override void PlayFinishRespinAnimation() => ReelLightAnimator?.Trigger("idle");

    /// <summary>
    /// Fades in at once and starts fading out half a second later, without holding up the caller.
    /// </summary>
    public void ShowShineObj()
    {
        Fade.In(shineObj);
        this.After(0.5, () => Fade.Out(shineObj));
    }
}
