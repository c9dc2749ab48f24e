namespace Themes.Nudges;

/// <summary>
/// In a rewind the reels run backwards, the last first, and nothing is kept waiting for a result that is known.
/// </summary>
public class RewindMachineController : MachineController
{
    public override void ReelsStartRun()
    {
        var rewinds = machineGameState.currentIsRespin;
        foreach (var reel in Reels) reel.Turn(upwards: rewinds);
        if (!rewinds)
        {
            base.ReelsStartRun();
            return;
        }
        reelRunningSequence.Clear();
        for (var reel = Reels.Count - 1; reel >= 0; reel--)
        {
            reelRunningSequence.Add(Reels[reel]);
            machineData.smartSoundGroup.smartEffectResult.getReelResult(reel).SetAnticipationTriggered(false);
        }
        StartReels();
    }

    public override void StartAutoFreespin()
    {
        machineGameState.addLastWinCoinsToDisplay = true;
        machineGameState.Respin();
    }
}
