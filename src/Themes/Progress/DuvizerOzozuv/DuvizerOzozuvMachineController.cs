/*
 * Drives a spin in which some reels may stand still under their wilds. ReelsStartRun builds the
 * running sequence, starts it, and keeps IsPlayBonus raised while the held wilds play, which
 * RuningForExtraReason passes on. OnAllReelsStop takes back the fast-stop lock and the diamond
 * frame.
 */
using Engine.Animation;

namespace Themes.Progress.DuvizerOzozuv;

/// <summary>Reels in their second or third release stand still, and the others wait for their wilds.</summary>
public sealed class DuvizerOzozuvMachineController : MachineController
{
    public const string FeatureMusic = "featureBGM";

    public Node? mDiamondAni, mDiamondFrame;
    public Animator? mRd;

    bool IsPlayBonus, _featureMusic;

    DuvizerOzozuvMachineData Data => (DuvizerOzozuvMachineData)machineData;

    public override void ReelsStartRun()
    {
        var shown = (DuvizerOzozuvReelsAnimation)reelsAnimation;
        foreach (var item in shown.mReelItems.Where(item => !Data.IsBonus(item.reelIndex))) item.OnBonusEnd();
        fastStopDisabled = Data.NeedPlayAnticipationEffect();
        if (Data.IsPlayDiamondAnimation()) PlayDiamondAnimation();
        PlayStartSounds();
        CreateRunningSequence();
        // Set before the reels start, so that RuningForExtraReason already answers true for them.
        IsPlayBonus = Data.IsBonus();
        PlayFeatureMusic(IsPlayBonus);
        if (IsPlayBonus)
            shown.OnReelsStartRun(() =>
            {
                IsPlayBonus = false;
                // With an empty sequence the method returns below before it reaches StartReels, so
                // the call is made here; otherwise the one below does it.
                if (reelRunningSequence.Count == 0) StartReels();
            });
        if (reelRunningSequence is not [var first, ..]) return;
        StartReels();
        // Remembered so that the delayed call does nothing if the next spin has begun by then; a
        // first reel that has stopped is left alone too.
        var round = machineGameState.totalSpinWithFreespin;
        this.After(Data.IsPlayDiamondAnimation() ? 0 : 2, () =>
        {
            if (!first.isStop && round == machineGameState.totalSpinWithFreespin) first.PlayAnticipationAnimation();
        });
    }

    public void PlayFeatureMusic(bool on)
    {
        // Only a change acts, so a repeated call neither restarts the feature music nor stops it
        // twice.
        if (on == _featureMusic) return;
        _featureMusic = on;
        if (on) SlotController.Current?.PlayOtherGameMusic(FeatureMusic);
        if (on) return;
        AudioManager.Instance.StopMusicAudio(FeatureMusic);
        SlotController.Current?.PlayBaseGameMusic();
    }

    public override bool ReelRuns(BaseReel reel) => !Data.IsBonus(reel.IndexOfDisplay);
    public override bool RuningForExtraReason() => IsPlayBonus || base.RuningForExtraReason();

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        Data.NeedPlayAnticipationEffect() || base.NeedPlayAnticipationEffect(IndexOfDisplay);

    public override void OnAllReelsStop()
    {
        fastStopDisabled = false;
        AudioEntity.Instance.StopReelSpinEffect();
        Fade.Out(mDiamondFrame);
        base.OnAllReelsStop();
    }

    void PlayDiamondAnimation()
    {
        Shows.Sound("Diamond");
        mRd?.Trigger("hit");
        mDiamondAni.Replay();
        HoldReels(3, () =>
        {
            Fade.Out(mDiamondAni);
            Fade.Show(mDiamondFrame);
        });
    }
}
