/*
 * Splits the showing of a free spin win into two stages. PlayWinCoinsAnimation puts the win
 * without its multiplier on the panel, and PlayPostAwardAnimation later strikes it up to the full
 * amount and then ends the spin. Other spins keep the inherited animations.
 */
namespace Themes.Classic;

/// <summary>A free spin shows its plain win first; then lightning multiplies it.</summary>
public class DeruRadAvorAzivReelsAnimation : ReelsAnimation
{
    public DeruRadAvorAzivMultiplerPanel? mMultiplerPanel;

    readonly ActionSequence award = new();

    long Win => (long)State.onceSpinWinCoins;
    bool Multiplies => State.currentIsFreespin && State.hasWincoins;

    public override void PlayWinCoinsAnimation()
    {
        if (!Multiplies)
        {
            base.PlayWinCoinsAnimation();
            return;
        }
        // Without the amount over the reels, which would tell the end.
        MonoFun.SetSceneObject_Active(reelMask, true);
        // The win already includes the multiplier, so it is divided out: 600 at 3 shows 200 here,
        // and the strike then counts to 600.
        mMultiplerPanel?.InitWinCoins(Win / machineController.machineData.awardProcess.m);
    }

    public override void PlayWinAwardAnimation()
    {
        if (!State.currentIsFreespin) base.PlayWinAwardAnimation();
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        // The sequence is reused, so the steps of the previous spin must go first or they would
        // run again.
        award.RemoveAll();
        if (Multiplies)
        {
            award.Step(3, null, () =>
            {
                Stage.Bus.Send(SlotControllerConstants.PlayAnticipationInAniMsg);
                AudioEntity.Instance.PlayEffect("lightning");
                mMultiplerPanel?.PlayHitAnimation(Win);
            });
            // These 2.5 seconds cover the strike's delay of 0.1 and its count of 1.5 before the
            // panel is cleared.
            award.Step(2.5f, null, () =>
            {
                PlayChangeWinTextAnimation();
                mMultiplerPanel?.ResetCoins();
            });
        }
        // Queued last, so the game goes on after the strike; without a multiplied win it is the
        // only step.
        award.Step(0, null, process.OnGameEnd);
        award.Play();
    }

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex,
            last.symbolValue == DeruRadAvorAzivMachineData.Rose ? "blink1" : "blink2");
}
