/*
 * Starts the reels at once in a normal spin; in a respin RunDown moves the ladder reel first, and
 * the start waits for StepTime.
 */
namespace Themes.Nudges;

/// <summary>In a respin the ladder steps first, and then the outer reels run.</summary>
public class Rudizur7OdovirMachineController : MachineController
{
    const float StepTime = 1.2f;

    public override void ReelsStartRun()
    {
        PlayStartSounds();
        CreateRunningSequence();
        if (!machineGameState.currentIsRespin)
        {
            StartReels();
            return;
        }
        RunDown();
        // The rungs are lit only after the step, because MarkRungs reads the ladder's positions
        // and needs it at rest.
        this.After(StepTime, () =>
        {
            (reelsAnimation as Rudizur7OdovirReelsAnimation)?.MarkRungs();
            StartReels();
        });
    }

    public void RunDown()
    {
        AudioManager.Instance.PlayEffectAudio("respin_down");
        var ladder = ((RollReelPanel)Reels[Rudizur7OdovirMachineData.Ladder]).reelStateManager;
        ladder.currentState = new RollMoveDistance(ladder, 1, 1, false);
    }
}
