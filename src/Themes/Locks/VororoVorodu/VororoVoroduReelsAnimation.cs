namespace Themes.Locks.VororoVorodu;

/// <summary>Ices frozen reels over; during respins snow falls to a music of their own.</summary>
public sealed class VororoVoroduReelsAnimation : RespinReelsAnimation
{
    const string Music = "respinbgm";

    /// <summary>By reel: its ice.</summary>
    public ReelMarks mReels = null!;

    /// <summary>Its children are lamps, one for each reel.</summary>
    public Node mRespinPanel = null!;

    public Node? mRespinSnow;

    VororoVoroduMachineData Data => (VororoVoroduMachineData)machineController.machineData;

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
        MonoFun.SetSceneObject_Active(mRespinSnow, true);
        SlotController.Current?.PlayOtherGameMusic(Music);
    }

    public override void PlayFinishRespinAnimation()
    {
        foreach (var reel in Data.mExcludeResultReelIndexes) Freeze(reel, false);
        MonoFun.SetSceneObject_Active(mRespinSnow, false);
        AudioManager.Instance.StopMusicAudio(Music);
        SlotController.Current?.PlayBaseGameMusic();
    }

    void Freeze(int reel, bool frozen)
    {
        mReels.Show(reel, 0, frozen);
        mRespinPanel.Children[reel].Get<Lamp>()?.Lit = frozen;
    }
}
