/*
 * Delays the stop of the middle reel until its nudges have played, while other reels stop at once.
 * ReelAnimationEnd sends the middle reel to RunUpDown, which turns the machine data's offsets into
 * steps of a RollMoveRepeat state; the last step's callback completes the stop.
 */
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// A reel of a <see cref="RespinReelManager"/>. The middle one plays its nudges before it counts as stopped.
/// </summary>
public class RespinReel : RollReelPanel
{
    const float Speed = 1.1f;

    RespinReelManager Machine => (RespinReelManager)machineController;

    public override void ReelAnimationEnd()
    {
        StopAnticipationAnimation();
        if (IndexOfDisplay == RespinMachineData.Middle) RunUpDown();
        else base.ReelAnimationEnd();
    }

    public void RunUpDown()
    {
        Presentation.PauseAllSymbolAnimation();
        if (Machine.respinMachineData.offsets is not { Count: > 0 } offsets)
        {
            base.ReelAnimationEnd();
            return;
        }
        // Keeps ShowBigWin false until the next ReelsStartRun clears it.
        Machine.Extra.nowIsRespin = true;
        Machine.StopSpinButton(SpinButtonState.Disable);
        AudioEntity.Instance.PlayEffect("Respin");
        AudioEntity.Instance.StopReelSpinEffect();
        // Sign gives direction, position the trigger: offsets 2, -1 make a reversed step of two
        // symbols with "up", then a forward step of one with "down".
        var steps = offsets.Select((offset, i) => new RollMoveRepeat.StepInfo
        {
            isReverse = offset > 0, v = Speed, moveSymbolNumber = Math.Abs(offset),
            onStart = () => Machine.Extra.SetAnimation(i is 0 or 2 ? "up" : "down"),
        }).ToList();
        // This path skips the base call above, so the last step sets isStop itself, and refreshes
        // the cells before CheckState.
        steps[^1].onEnd = () =>
        {
            isStop = true;
            Machine.Extra.SetAnimation("idle");
            Machine.RefreshReelElements();
            // Automatic spins go on after the nudges.
            Machine.StopSpinButton(
                Machine.machineGameState.autoRun ? SpinButtonState.AUTOSPIN : SpinButtonState.NORMAL);
            Machine.CheckState();
        };
        Machine.OnReelStopEffect(this);
        reelStateManager.currentState = new RollMoveRepeat(reelStateManager, steps);
    }
}
