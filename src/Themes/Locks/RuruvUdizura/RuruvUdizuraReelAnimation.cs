/*
 * Keeps the frames around held pandas and the jackpot ladder in step with the count of pandas.
 * Before a run, Hold frames the locked cells and its answer restarts lockCount; each panda that
 * lands then adds one through PlaySmartEffect. After the run the ladder shows the jackpot reached.
 */
namespace Themes.Locks.RuruvUdizura;

/// <summary>Marks held pandas, and lights the ladder of jackpots as they are counted.</summary>
public sealed class RuruvUdizuraReelAnimation : RespinReelsAnimation
{
    const int LeastForJackpot = 4;

    /// <summary>Its children are the jackpots, for nine pandas first.</summary>
    public Node JackpotAnimators = null!;

    public ReelMarks held = null!;

    int lockCount;

    RuruvUdizuraMachineData Data => (RuruvUdizuraMachineData)machineController.machineData;

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        // Counting the locks afresh drops the pandas of the last run that weren't kept.
        lockCount = Hold(cell => Data.resultData.IsLockedReel(cell));
        PlayJackpotAnimation(won: false);
        base.PlayPreRunAnimation(process);
    }

    public override void PlayFirstRespinBeginAnimation() => AudioEntity.Instance.PlayEffect("RF_in");

    /// <summary>Each further respin was won by a new panda, and is announced like the first.</summary>
    public override void PlayRespiningAnimation(OnPreRunProcess onPreRunProcess) =>
        PlayFirstRespinAnimation(onPreRunProcess);

    /// <summary>Frames these cells and no others; answers how many they are.</summary>
    public int Hold(Func<int, bool> holds)
    {
        var (count, fresh) = (0, false);
        foreach (var reel in machineController.Reels)
        {
            var (cell, stays) = ((RuruvUdizuraAnimatorElement)reel.positionMap[0], holds(reel.IndexOfDisplay));
            held.Show(reel.IndexOfDisplay, 0, stays);
            if (!stays) continue;
            // A panda newly held plays its entry, one held before only idles; the flag set next
            // makes that difference on the following call.
            cell.PlayAnimation(cell.currentIsLock ? "RespinIdle" : "RespinIn");
            (count, fresh, cell.currentIsLock) = (count + 1, fresh || !cell.currentIsLock, true);
        }
        // One sound, however many pandas are new.
        if (fresh) AudioEntity.Instance.PlayEffect("lock");
        return count;
    }

    public override void PlaySmartEffect(
        int reelIndex, SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        // Symbols above LastMascot are no pandas and leave the count alone.
        if (positionMap[0] is not { symbolValue: <= RuruvUdizuraMachineData.LastMascot } mascot) return;
        mascot.PlayAnimation(AnimationState.SmartEffect);
        AudioEntity.Instance.PlayEffect($"SmartSound{mascot.symbolValue + 1}");
        lockCount++;
        PlayJackpotAnimation(won: false);
    }

    public override void PlayPostRunBeforeAnimation() => PlayJackpotAnimation(won: true);

    void PlayJackpotAnimation(bool won)
    {
        // Step 0 stands for nine pandas, so fewer pandas mean a higher step. With six, reached is
        // 3: during the run steps 3 and up play "play2" and step 2, the next to win, "play1".
        // After it only step 3 plays "win". Below four pandas all steps idle.
        var reached = RuruvUdizuraMachineData.Cells - lockCount;
        foreach (var (step, plate) in JackpotAnimators.Children.Index())
            MonoFun.FindAnimatorSetTrigger(plate, "", lockCount < LeastForJackpot ? "idle"
                : won ? step == reached ? "win" : "idle"
                : step >= reached ? "play2" : step == reached - 1 ? "play1" : "idle");
    }

    public override void PlayAwardSymbolAnimation()
    {
        // The free-spin win has its own presentation in the free-spin game, so it is left out
        // here; if it was the only line, the symbols aren't paused.
        awardLines.RemoveAll(line => line.IsFreespinAward());
        if (awardLines.Count == 0) return;
        PauseAllSymbolAnimation();
        PlaySymbolAnimationByLine();
    }
}
