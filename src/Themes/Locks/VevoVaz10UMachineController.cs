/*
 * Paces the start of respins. StartAutoFreespin waits out the win animation, or nothing without an
 * award, and hands over to MyStartRun, which starts the respin; ReelsStartRun then cues the
 * animator if the spin is a respin.
 */
using Engine.Animation;

namespace Themes.Locks;

/// <summary>Sounds the trigger and takes a breath before the first respin.</summary>
public class VevoVaz10UMachineController : MachineController
{
    /// <summary>Plays "play" as each respin starts.</summary>
    public Animator? respinAni;

    public override void ReelsStartRun()
    {
        if (machineGameState.currentIsRespin) respinAni?.Trigger("play");
        base.ReelsStartRun();
    }

    public override void StartAutoFreespin() =>
        machineGameState.Continue(machineData.awardResult.isAwarded() ? gameConfigs.TileAnimationDuration : 0,
            MyStartRun);

    public void MyStartRun()
    {
        // Without a fresh trigger the respin starts at once, and the return keeps the trigger
        // sound and the one-second wait from following.
        if (!machineGameState.triggerReSpin)
        {
            machineGameState.Respin();
            return;
        }
        AudioEntity.Instance.PlayBonusTriggerEffect();
        machineGameState.Continue(1, () =>
        {
            AudioEntity.Instance.PlayRespin1Effect();
            machineGameState.Respin();
        });
    }
}
