/*
 * Sets the landing sound, plays a jackpot cue outside the respins and delays the tension on a
 * reel.
 */
namespace Themes.Links;

public sealed class DavazUvadAdazudiRedidedReelsAnimation : LockIndepRepinReelAnimation
{
    public DavazUvadAdazudiRedidedReelsAnimation() => landingSound = "SmartSound1";

    public override void PlayPostRunBeforeAnimation()
    {
        // In the respins the settlement plays this sound with its jackpot line.
        if (!State.currentIsRespin && machineController.StoreJackpotWin().Count > 0)
            AudioEntity.Instance.PlayEffect("JackpotTrigger");
    }

    /// <summary>The chameleon that has just landed is heard first.</summary>
    public override void PlayAnticipationAnimation(int reelIndex) => this.After(0.3, () =>
    {
        // The reel may have stopped during the delay, and tension must not start on it then.
        if (!machineController.Reels[reelIndex].isStop) base.PlayAnticipationAnimation(reelIndex);
    });
}
