namespace Themes.Locks;

/// <summary>While two reels are held, the one that runs keeps the player waiting, whatever it will show.</summary>
public class LastReelMachineController : MachineController
{
    /// <summary>That reel; -1 when there is none.</summary>
    protected int respinReelIndex = -1;

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        respinReelIndex = machineData.lockPosition.Count == 2 && reelRunningSequence is [var reel, ..]
            ? reel.IndexOfDisplay : -1;
        if (respinReelIndex >= 0) reelRunningSequence[0].PlayAnticipationAnimation();
    }

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        respinReelIndex < 0 ? base.NeedPlayAnticipationEffect(IndexOfDisplay) : IndexOfDisplay == respinReelIndex;
}
