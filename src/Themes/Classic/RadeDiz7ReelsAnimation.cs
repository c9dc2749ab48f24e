namespace Themes.Classic;

/// <summary>Puts a lock on each reel that is newly held, and takes the locks off when the hold is over.</summary>
public class RadeDiz7ReelsAnimation : ReelsAnimation
{
    /// <summary>By reel; they play "in" and "out".</summary>
    public ReelMarks? reelLockAnimatorList;

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        var held = machineController.machineData.awardProcess.nwl;
        if (held.Count == 0)
        {
            Unlock();
            process.OnGameEnd();
            return;
        }
        AudioEntity.Instance.PlayLockEffect();
        foreach (var reel in held.Keys) reelLockAnimatorList?.Play(Utilities.CastValueInt(reel), 0, "in");
        this.After(process.Duration, () => OnLocked(process));
    }

    /// <summary>The new locks have been seen.</summary>
    protected virtual void OnLocked(OnPostRunProcess process) => process.OnGameEnd();

    public override void StopAnimation()
    {
        base.StopAnimation();
        Unlock();
    }

    void Unlock()
    {
        if (State.nextHasLock) return;
        foreach (var reel in machineController.machineData.resultData.RandomStrips.ExcludeResultReelIndexes ?? [])
            MonoFun.FindAnimatorSetTrigger(reelLockAnimatorList?.At(reel), "", "out");
    }
}
