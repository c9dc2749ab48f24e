namespace Themes.Locks.VororoVorodu;

/// <summary>Ices frozen reels over; during respins snow falls to a music of their own.</summary>
public sealed class VororoVoroduReelsAnimation : RespinReelsAnimation
{
    const string Music = "respinbgm";

    /// <summary>By reel: the ice over it, and the frost behind its symbols.</summary>
    public ReelMarks mReels = null!, mReelsBG = null!;

    /// <summary>Its children are lamps, one for each reel.</summary>
    public Node mRespinPanel = null!;

    public Node? mRespinSnow;

    VororoVoroduMachineData Data => (VororoVoroduMachineData)machineController.machineData;

    /// <summary>A frozen fox has landed: it jumps, its reel flashes and frosts over.</summary>
    public override void PlaySmartEffect(
        int reelIndex, SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        if (!Data.mLockReelsIndex.Contains(reelIndex)) return;
        foreach (var (row, cell) in positionMap)
            if (Math.Abs(row - VororoVoroduMachineData.MidElementIndex) <= 1
                && Data.itemManager.HasTag(cell.symbolValue, VororoVoroduMachineData.IsRespinTag))
                cell.PlayAnimation(AnimationState.SmartEffect);
        mBlinks?.Play(reelIndex, 0, "play");
        mReelsBG.Show(reelIndex, 0, true);
        AudioEntity.Instance.PlaySmartSoundEffect(
            Data.mExcludeResultReelIndexes.Count + Data.mLockReelsIndex.IndexOf(reelIndex));
    }

    public override void PlayPostRunBeforeAnimation()
    {
        if (Data.mLockReelsIndex.Count == 0) return;
        postRunAnimationAction.Step(0.6f, () =>
        {
            foreach (var reel in Data.mLockReelsIndex) Freeze(reel, true);
            AudioEntity.Instance.PlayEffect("respinLock");
        });
    }

    public override void PlayFirstRespinBeginAnimation() => AudioEntity.Instance.PlayEffect("respinStart");

    public override void PlayEndRespinEndAnimation()
    {
        Fade.In(mRespinSnow);
        SlotController.Current?.PlayOtherGameMusic(Music);
    }

    public override void PlayFinishRespinAnimation()
    {
        foreach (var reel in Data.mExcludeResultReelIndexes) Freeze(reel, false);
        Fade.Out(mRespinSnow);
        AudioManager.Instance.StopMusicAudio(Music);
        SlotController.Current?.PlayBaseGameMusic();
    }

    void Freeze(int reel, bool frozen)
    {
        mReels.Play(reel, 0, frozen ? "in" : "out");
        mReelsBG.Show(reel, 0, frozen);
        mRespinPanel.Children[reel].Get<Lamp>()?.Lit = frozen;
    }
}
