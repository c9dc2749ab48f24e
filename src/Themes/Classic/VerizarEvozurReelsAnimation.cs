/*
 * Adds a banner step ahead of the jackpot's presentation and asks for 1.5 seconds of delay when a
 * jackpot is won. Both depend on StoreJackpotWin.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>A herald's banner names a jackpot before it is presented.</summary>
public class VerizarEvozurReelsAnimation : ReelsAnimation
{
    /// <summary>By jackpot.</summary>
    public List<Animator> animators = [];

    public override float AnimationSequenceDelayTime() => machineController.StoreJackpotWin().Count > 0 ? 1.5f : 0;

    public override void PlayPostRunBeforeAnimation()
    {
        // Takes the first jackpot won as the index into animators; without a win or a banner no
        // step is added.
        if (machineController.StoreJackpotWin() is not [var won, ..]) return;
        if (animators.ElementAtOrDefault(won) is not { } banner) return;
        postRunAnimationAction.Step(0, () =>
        {
            banner.Trigger("win");
            AudioEntity.Instance.PlayEffect("JackpotTrigger");
            this.After(2, () => banner.Trigger("hide"));
        });
    }

    /// <summary>
    /// Left empty so that the base class's sound does not play.
    /// </summary>
    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) { }
}
