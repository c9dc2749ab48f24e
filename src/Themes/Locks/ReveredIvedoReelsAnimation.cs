/*
 * Dresses the respin: its start plays the middle symbol and a sound, and its end fades bgAnimtor
 * out.
 */
using Game.Slots.Respins;

namespace Themes.Locks;

public class ReveredIvedoReelsAnimation : RespinReelsAnimation
{
    /// <summary>Shown during the respin.</summary>
    public Node? bgAnimtor;

    public override void PlayFirstRespinBeginAnimation()
    {
        machineController.Reels[1].positionMap.GetValueOrDefault(DrumRules.Middle)?.PlayAnimation("Respin");
        AudioManager.Instance.PlayEffectAudio("respin");
        // If the machine is READY again after this second, the background is hidden, not shown.
        this.After(1, () => MonoFun.SetSceneObject_Active(bgAnimtor, machineController.State != GameState.READY));
    }

    public override void PlayFinishRespinAnimation() => Fade.Out(bgAnimtor);
}
