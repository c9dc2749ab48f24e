/*
 * Times the rewind feature around a spin. After an award PlayPostAwardAnimation brings the banner
 * in, and the banner's clip calls back into PlayWobbleAnimation. With no rewind to come, the
 * banner is sent out again; otherwise it waits until PlayPreRunAnimation of the respin gives it
 * its next trigger. Each path through both process methods ends in OnGameEnd, which hands control
 * back.
 */
using Engine.Animation;

namespace Themes.Nudges;

/// <summary>
/// Tape Deck Disco: after a win that may be rewound the symbols wobble under a banner; then they run back, or it goes.
/// </summary>
public class Zarera5zReelsAnimation : ReelsAnimation
{
    public Animator? reelBgAnimator;
    public Zarera5zRewindAnimation? mZarera5zRewindAnimation;
    public float delayRewindOutTime = 3;

    MachineData Data => machineController.machineData;

    public override bool NeedPlaySmartSound() => !State.currentIsRespin;

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        if (!State.currentIsRespin)
        {
            process.OnGameEnd();
            return;
        }
        AudioManager.Instance.PlayEffectAudio("rewind");
        mZarera5zRewindAnimation?.PlayRewindAnimation();
        this.After(process.Duration, process.OnGameEnd);
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        if (!NeedPlayPostAwardAnimation())
        {
            process.OnGameEnd();
            return;
        }
        // Read once, so that both delayed steps below follow the same decision.
        var rewinds = Data.awardProcess.trs;
        this.After(0.5, () =>
        {
            // The win's number goes on counting.
            Spotlight(false);
            mZarera5zRewindAnimation?.PlayRewindInAnimation();
            if (machineController.gameConfigs.dontShowBigwinInRespining) State.CheckBigWin(State.displayWinCoins);
            if (!rewinds) this.After(delayRewindOutTime, () => mZarera5zRewindAnimation?.PlayRewindOutAnimation());
        });
        // Counted from now, not from the end of the first delay. Without a rewind the banner is
        // sent out at 0.5 + 3 = 3.5 seconds, and the process gets 0.8 seconds more.
        this.After(process.Duration + (rewinds ? 0 : 0.8), () =>
        {
            if (!rewinds) Spotlight(true);
            process.OnGameEnd();
        });
    }

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        if (!State.currentIsRespin) base.PlayAnticipationAnimation(reelIndex);
    }

    public bool NeedPlayPostAwardAnimation() => Data.awardProcess.lwb > 0
        && Enumerable.Range(0, machineController.Reels.Count).All(reel => Data.Has(reel, DrumRules.Middle, "IsRewind"));

    public void PlayWobbleAnimation()
    {
        reelBgAnimator?.Trigger("in");
        AudioManager.Instance.PlayEffectAudio("wobble");
        // A cell is its reel, then its row. Of three cells the second gets "WobbleUp", the others
        // "WobbleDown"; a row that positionMap lacks is passed over.
        foreach (var cells in Data.awardProcess.effs.sAni.Select(award => award.sxs))
            for (var i = 0; i < cells.Count; i++)
                machineController.Reels[cells[i][0]].positionMap.GetValueOrDefault(cells[i][1])
                    ?.PlayAnimation(i == 1 ? "WobbleUp" : "WobbleDown");
    }
}
