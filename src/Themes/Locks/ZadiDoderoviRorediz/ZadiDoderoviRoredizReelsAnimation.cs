/*
 * Drives the marks over the reels and the number board through a spin. The pre-run step clears
 * both and, in a respin, marks the reels that stand still before the base class goes on. As each
 * reel stops, PlaySmartEffect adds its figures to the board and blinks it if it counts, and the
 * post-run step turns the paying reels to "win". The win, the figures and the bonus flag are all
 * read from the machine data, so they must be settled before the reels land.
 */
namespace Themes.Locks.ZadiDoderoviRorediz;

/// <summary>
/// Flashes the figures of a win as they land and marks the locked reels. One respin in five runs upwards.
/// </summary>
public sealed class ZadiDoderoviRoredizReelsAnimation : RespinReverseReelsAnimation
{
    const int ReSpinReelIndex = 2;
    const float FirstReelRuntime = 1.2f, lastFirstReelRuntime = 0.4f;

    public ReelMarks reelsAnimators = null!, reSpinLockAnima = null!;
    public NumberBoard board = null!;

    ZadiDoderoviRoredizMachineData Data => (ZadiDoderoviRoredizMachineData)machineController.machineData;

    /// <summary>
    /// The bet can change before a controller is attached, and then there is no data to show.
    /// </summary>
    public override void OnBetChanged()
    {
        if (machineController != null) board.ShowPoint(Data);
    }

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        var respin = State.currentIsRespin;
        // Set before the base call in either branch, so that the run starts with the right time:
        // 1.2 in a respin, 0.4 otherwise.
        machineController.gameConfigs.firstReelRuntime = respin ? FirstReelRuntime : lastFirstReelRuntime;
        ResetReelsRunRespin();
        // Next(100) gives 0 to 99, so 80 to 99 pass, 20 values in 100. The reels that run must
        // also match ReelsReverse one for one, or the respin runs the usual way.
        IsNeedReverseInRespin = respin && Stage.Random.Next(100) > 79
            && machineController.Reels.Zip(ReelsReverse)
                .All(reel => machineController.ReelRuns(reel.First) == reel.Second);
        reelsAnimators.HideAll();
        board.Show("");
        if (!respin)
        {
            base.PlayPreRunAnimation(process);
            return;
        }
        foreach (var reel in machineController.Reels)
            reSpinLockAnima.Show(reel.IndexOfDisplay, 0, !machineController.ReelRuns(reel));
        this.After(0.5, () => AudioEntity.Instance.PlayEffect("lock_effect1"));
        // The base call starts the run, so it is held back 1.5 seconds to let the lock marks and
        // their sound at 0.5 come first.
        this.After(1.5, () => base.PlayPreRunAnimation(process));
    }

    public override void PlayEndRespinEndAnimation()
    {
        foreach (var reel in machineController.reelRunningSequence)
            reelsAnimators.Play(reel.IndexOfDisplay, 0, "Anticipation");
    }

    public override void PlaySmartEffect(
        int reelIndex, SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        // Stopped by hand, the reels land in any order.
        var last = machineController.fastStop || machineController.Reels[reelIndex].IsEndReel;
        var sounds = AudioEntity.Instance;
        var pays = IsHasNumberWhenHasWin(reelIndex);
        // && binds before ||: the bonus flag counts for reel 2 alone, a new lock for whichever
        // reel it names.
        var special = reelIndex == ReSpinReelIndex && Data.awardProcess.wb
            || Data.awardProcess.nwl.ContainsKey(LinkPostGameAward.Key(reelIndex));
        if (pays || special) reelsAnimators.Play(reelIndex, 0, "blink");
        else reelsAnimators.Show(reelIndex, 0, false);
        // Until the last reel, the board spells only the reels up to this index, with a factor of
        // 1; the last one brings in all reels and the real factor. After a manual stop each
        // landing counts as last, so the whole number shows at once.
        if (pays || last) board.Show(Data.Spelled(reel => last || reel <= reelIndex), last ? Data.Times : 1);
        if (pays) sounds.PlayEffect("symbol_number");
        if (reelIndex != ReSpinReelIndex) return;
        if (Data.awardProcess.wb) sounds.PlayEffect("symbol_scatter");
        if (Data.GetSymbolNumberByTag(ItemManager.IS_WILD) > 0) sounds.PlayEffect("symbol_special");
    }

    public override void PlayPostRunBeforeAnimation()
    {
        reSpinLockAnima.HideAll();
        if (State.currentIsRespin && Data.awardResult.v > 0) reelsAnimators.Play(ReSpinReelIndex, 0, "win");
        foreach (var reel in Data.scoreNumbers.Keys.Where(IsHasNumberWhenHasWin)) reelsAnimators.Play(reel, 0, "win");
        if (!Data.awardProcess.wb) return;
        reelsAnimators.Play(ReSpinReelIndex, 0, "win");
        // The figures join in only when the spin pays, while the gold symbols play for the bonus
        // even without a win.
        postRunAnimationAction.Step(1, () =>
        {
            AudioEntity.Instance.PlayBonusTriggerEffect();
            foreach (var figure in machineController.GetSymbolByIndexDict(Data.scoreNumbers))
                if (Data.awardResult.v > 0) figure.PlayAnimation(AnimationState.WinLowCoins);
            foreach (var gold in machineController.GetSymbolByIndexDict(Data.goldPrizeIndex))
                gold.PlayAnimation(AnimationState.BounsAndFreespin);
        });
    }

    /// <summary>
    /// A reel without an entry yields null, which fails the pattern just as an empty list does.
    /// </summary>
    bool IsHasNumberWhenHasWin(int reel) =>
        Data.awardResult.v > 0 && Data.scoreNumbers.GetValueOrDefault(reel) is { Count: > 0 };
}
