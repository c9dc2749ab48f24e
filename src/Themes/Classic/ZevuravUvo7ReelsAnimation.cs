/*
 * Drives the lights and symbols around the reels through one spin. PlayPreRunAnimation clears the
 * two counters, PlaySmartEffect raises them as each reel stops, and PlayPostRunAnimation queues
 * the banner steps and ends the process. Other classes reach the markers and the resting lights by
 * the bus messages that Created listens to. Light sets all reel fires and the frame together, so
 * the fires and the frame change as a pair for wins, rest and free spins.
 */
using Engine.Animation;
using static Themes.Classic.ZevuravUvo7MachineController;

namespace Themes.Classic;

/// <summary>
/// Fires between the reels, markers that count the sevens, their flights to the gauge, and the banner of free spins.
/// </summary>
public class ZevuravUvo7ReelsAnimation : ReelsAnimation
{
    const int Seven = 6, FirstMarked = 5, Most = 10, BannerTime = 5;

    /// <summary>Left of each reel, and right of the last.</summary>
    public List<Animator> reelFireAnimators = [];

    /// <summary>By jackpot: the first stands for ten sevens.</summary>
    public List<Animator> mTotalBetAnimators = [];

    public Animator? reelsFrameAnimator;
    public Node? FreespinInAnimation, endBezierObj, flyTargetTransform;

    /// <summary>
    /// Running totals of the current spin, added to reel by reel; they must be zeroed before the
    /// first reel stops, or the last spin's symbols would count again.
    /// </summary>
    int jackpotSymbolCount, freespinBonusCount;

    ZevuravUvo7MachineData Data => (ZevuravUvo7MachineData)machineController.machineData;
    ZevuravUvo7AwardPanel? Panel => ((ZevuravUvo7MachineController)machineController).awardPanel;
    bool WonSpins => Data.awardProcess.wfst > 0;

    protected override void Created()
    {
        base.Created();
        Listen<int, bool>(TotalBetAnimation, PlayTotalBetAnimation);
        Listen(JackpotEndFreespinIN, JackpotBonusEnd);
        Listen(FreeSpinGameEnd, JackpotBonusEnd);
    }

    /// <param name="index">Below 0 for all.</param>
    public void PlayReelFireAnimation(string trigger, int index = -1)
    {
        // Fires are numbered by gap, so there should be one more than there are reels.
        for (var i = 0; i < reelFireAnimators.Count; i++)
            if (index < 0 || index == i) reelFireAnimators[i].Trigger(trigger);
    }

    public void JackpotBonusEnd() => Light(Normal, Normal);

    /// <summary>The markers from one on; below 0 all go out.</summary>
    public void PlayTotalBetAnimation(int index, bool isShow)
    {
        // Skip ignores a negative count, so -1 reaches all the markers, and the test below then
        // gives them "idle" whatever isShow says. With 3 and true, markers 3 and up light and 0 to
        // 2 are left as they are.
        foreach (var marker in mTotalBetAnimators.Skip(index))
            marker.Trigger(index >= 0 && isShow ? "play_freespin" : "idle");
    }

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        jackpotSymbolCount = freespinBonusCount = 0;
        PlayTotalBetAnimation(-1, false);
        base.PlayPreRunAnimation(process);
    }

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        base.PlayAnticipationAnimation(reelIndex);
        PlayReelFireAnimation("anticipation", reelIndex);
        // Reel 2 is framed by fire 2 on its left and fire 3 on its right.
        PlayReelFireAnimation("anticipation", reelIndex + 1);
        reelsFrameAnimator?.Trigger("FSIn");
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        base.StopAnticipationAnimation(reelIndex);
        var last = reelIndex == machineController.Reels.Count - 1;
        // Only the left fire goes back, because the right one is also the left fire of the next
        // reel. After the last reel all of them and the frame go back, unless coins were won; then
        // they are left for the win's own lights.
        if (!last) PlayReelFireAnimation(Normal, reelIndex);
        else if (!State.hasWincoins) JackpotBonusEnd();
    }

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        CheckFreeSpinBonusAnimation(reelIndex);
        CheckFreeSpinGetJackpot(reelIndex);
    }

    /// <summary>
    /// The sound follows the symbol passed as last: a seven has its own, and the others share one.
    /// </summary>
    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex,
            last.symbolValue == Seven ? "JSmartSound" : "SmartSound1");

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        var steps = postRunAnimationAction;
        // The sequence is kept between spins, so the steps of the one before must go first.
        steps.RemoveAll();
        PlaySymbolSlidingAnimation();
        // When a jackpot line comes with the spins, only the banner is shown, and the moments for
        // sevens and hammers are left out.
        if (WonSpins && Data.awardResult.GetJackpotWinAwardPayLine() != null) steps.Step(BannerTime, PlayFreespinBonus);
        else if (WonSpins) PresentTrigger(steps);
        // This step has no length and is queued last, so the process ends after any banner. The
        // gauge's refresh a second later doesn't hold up OnGameEnd.
        steps.Step(0, end: () =>
        {
            if (State is { currentIsFreespin: true, hasWincoins: true } && Panel is { } panel)
            {
                panel.PlayMultipliesPanelAnimation("play");
                panel.After(1, () => panel.RefreshWheelStage(true));
            }
            process.OnGameEnd();
        });
        steps.Play();
    }

    public override void PlayBigAnimation()
    {
        base.PlayBigAnimation();
        Light("bigWin", "FsBigWin");
    }

    public override void PlaySmallAnimation()
    {
        base.PlaySmallAnimation();
        Light("win", "jackpot");
    }

    public override void StopAnimation()
    {
        // The base stops first, then the lights fall back to the look of the current mode: free
        // spins keep their own, and otherwise both return to normal.
        base.StopAnimation();
        if (State.IsInFreeSpin) Light("fsNormal", "FSIdle");
        else JackpotBonusEnd();
    }

    // The banner has had its own.
    protected override bool SoundsTrigger => false;

    // Three sevens or more have their moment before the hammers.
    void PresentTrigger(ActionSequence steps)
    {
        // Queues up to two steps: two seconds for the sevens if there are at least three, then
        // five for the hammers and the banner. With two sevens only the second step is queued.
        var (sevens, hammers) = (machineController.GetElementByTag(ItemManager.IS_JACKPOT),
            machineController.GetFreespinSymbols());
        if (sevens.Count >= 3)
            steps.Step(2, () =>
            {
                Show(sevens, AnimationState.WinHighCoins);
                PlaySmallAnimation();
                // The shown win doesn't hold this spin's yet.
                Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, State.displayWinCoins,
                    (long)State.onceSpinWinCoins, true);
            });
        steps.Step(BannerTime, () =>
        {
            Show(hammers, AnimationState.BounsAndFreespin);
            PlayFreespinBonus();
        });

        void Show(List<BaseSymbolElement> cells, AnimationState how)
        {
            // All symbols are paused first, so that only the given cells move; the rest are dimmed
            // after those have started.
            PauseAllSymbolAnimation();
            foreach (var cell in cells) cell.PlayAnimation(how);
            DisableAllUnAwardSymbol();
        }
    }

    void PlayFreespinBonus()
    {
        MonoFun.SetSceneObject_Active(FreespinInAnimation, true);
        AudioEntity.Instance.PlayEffect("freespin_trigger");
        // The timer is as long as the banner's step, so a change to BannerTime keeps both in line.
        // The sign changes at the moment the banner is hidden.
        this.After(BannerTime, () =>
        {
            Stage.Bus.Send(PlayAwardStateType, FreeGames);
            MonoFun.SetSceneObject_Active(FreespinInAnimation, false);
        });
    }

    // Two hammers darken the reels that stand, until the last one has decided.
    void CheckFreeSpinBonusAnimation(int reelIndex)
    {
        // The last reel is not counted, because by then the result itself tells whether spins were
        // won. With one hammer on reel 0 and one on reel 1, the count reaches 2 and darkening
        // starts at reel 1; it is repeated with each reel up to the last but one.
        if (reelIndex < machineController.Reels.Count - 1)
        {
            freespinBonusCount += Data.GetPositionByTag(ItemManager.IS_FREESPIN)[reelIndex].Count;
            if (freespinBonusCount >= 2) Darken(reelIndex);
        }
        else if (freespinBonusCount >= 2 && !WonSpins && !State.hasWincoins)
        {
            JackpotBonusEnd();
            Relax();
        }
    }

    void CheckFreeSpinGetJackpot(int reelIndex)
    {
        foreach (var row in Data.jackpotSymbols[reelIndex])
        {
            // The fifth seven lights the markers from 10 - 5 = 5 on, and the tenth all from 0. An
            // eleventh would give -1, which puts the markers out, so Math.Max holds it at 0.
            if (++jackpotSymbolCount >= FirstMarked)
                PlayTotalBetAnimation(Math.Max(0, Most - jackpotSymbolCount), true);
            // Sevens are counted in paid spins too, but they fly to the gauge only in free spins.
            if (!State.currentIsFreespin) continue;
            var from = machineController.Reels[reelIndex].positionMap[row].Node;
            var flight = new FlyBezier(endBezierObj) { timeRange = new(0.55f) };
            flight.CreateCoinBezierFrom(from, flyTargetTransform, null, 1, _ =>
            {
                // The flight takes time, and this object may be gone when it lands.
                if (!this.Exists()) return;
                Panel?.RefreshWheelProgress();
                AudioEntity.Instance.PlayEffect("Freespin_grid");
            });
        }
    }

    void Light(string fires, string frame)
    {
        PlayReelFireAnimation(fires);
        reelsFrameAnimator?.Trigger(frame);
    }
}
