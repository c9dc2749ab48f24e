namespace Themes.Locks;

/// <summary>In a respin the first reel that runs is the tense one, and the held symbols move meanwhile.</summary>
public abstract class PairRespinMachineController : MachineController
{
    /// <summary>-1 outside respins.</summary>
    public int respinReelIndex { get; private set; } = -1;

    protected bool Respin => machineGameState.currentIsRespin;

    /// <summary>Before the reels start: their speeds and lights.</summary>
    protected abstract void OnReelsStart();

    public override void ReelsStartRun()
    {
        if (!machineGameState.currentIsFreespin) PlayStartSounds();
        CreateRunningSequence();
        respinReelIndex = Respin && reelRunningSequence is [var first, ..] ? first.IndexOfDisplay : -1;
        OnReelsStart();
        StartReels();
        if (respinReelIndex >= 0) Reels[respinReelIndex].PlayAnticipationAnimation();
    }

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        Respin ? IndexOfDisplay == respinReelIndex : base.NeedPlayAnticipationEffect(IndexOfDisplay);

    public override void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        if (!Respin) base.OnAnticipationAnimationPlay(anticipationReelIndex);
        else
            foreach (var cell in GetElementByTag(ItemManager.IsLock))
                if (!ReelRuns(cell.ReelContronller)) cell.PlayAnimation(AnimationState.BonusAnimation);
    }

    public override void OnAllReelsStop()
    {
        if (Respin) reelsAnimation.StopAllSymbolAnimation();
        base.OnAllReelsStop();
    }
}
