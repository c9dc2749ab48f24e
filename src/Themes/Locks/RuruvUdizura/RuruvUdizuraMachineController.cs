namespace Themes.Locks.RuruvUdizura;

/// <summary>A cell is tense after four pandas, or after two of the three that win free spins.</summary>
public sealed class RuruvUdizuraMachineController : MachineController
{
    /// <summary>The cells stop as one reads: row by row from the top.</summary>
    public override void CreateRunningSequence()
    {
        base.CreateRunningSequence();
        reelRunningSequence.Sort(static (a, b) => (b.yIndex, a.xIndex).CompareTo((a.yIndex, b.xIndex)));
    }

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        if (!fastStop && reelRunningSequence is [var first, ..]) first.PlayAnticipationAnimation();
    }

    public override void OnReelStopEffect(BaseReel baseReel)
    {
        AudioEntity.Instance.PlayEffect("reelstop");
        base.OnReelStopEffect(baseReel);
    }

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay)
    {
        var (place, mascots, free) = (Reels[IndexOfDisplay].IndexOfRunning, 0, 0);
        foreach (var reel in Reels)
        {
            // Held cells come before all that run.
            if (reel.IndexOfRunning >= place) continue;
            var symbol = machineData.resultData.RandomStrips.GetResultValue(reel.IndexOfDisplay, 0);
            if (symbol <= RuruvUdizuraMachineData.LastMascot) mascots++;
            if (symbol == RuruvUdizuraMachineData.FreeMascot) free++;
        }
        return mascots > 3 || free > 1 && !machineGameState.currentIsFreespin;
    }

    public override void OnAnticipationAnimationPlay(int anticipationReelIndex) { }
}
