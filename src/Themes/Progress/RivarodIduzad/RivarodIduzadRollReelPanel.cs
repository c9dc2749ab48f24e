/*
 * Puts a swing between the end of the last reel's run and its stop. When the controller asks for
 * anticipation, ReelAnimationEnd skips the base and hands the recorded offsets to RunUpDown, which
 * plays them as a reel state. The reel counts as stopped only when the last step ends, sets isStop
 * and has the controller check its state.
 */
namespace Themes.Progress.RivarodIduzad;

/// <summary>The last reel swings along its wilds before it counts as stopped.</summary>
public sealed class RivarodIduzadRollReelPanel : RollReelPanel
{
    /// <summary>Heights of the whole column a second.</summary>
    const float SwingSpeed = 0.45f;

    public override bool NeedPlayAnticipationEffect() =>
        ((RivarodIduzadMachineController)machineController).GetNeedAnticipation(IndexOfDisplay);

    public override void ReelAnimationEnd()
    {
        StopAnticipationAnimation();
        if (NeedPlayAnticipationEffect()) RunUpDown(((RivarodIduzadMachineData)Data).offsets);
        else base.ReelAnimationEnd();
    }

    void RunUpDown(List<int> offsets)
    {
        var shown = (RivarodIduzadReelsAnimation)Presentation;
        shown.PauseAllSymbolAnimation();
        // An offset of -3 becomes three symbols in reverse. The four offsets cancel in pairs, so
        // the reel ends where it began.
        var steps = offsets.ConvertAll(offset =>
            new RollMoveRepeat.StepInfo { isReverse = offset < 0, v = SwingSpeed,
                moveSymbolNumber = Math.Abs(offset) });
        // There is a last step here, because the swing needs AllMove, and the data then records
        // four offsets.
        steps[^1].onEnd = () => this.After(0.05, () =>
        {
            isStop = true;
            shown.PlayReelsGlowAnimation(3, isClose: true);
            AudioManager.Instance.StopEffectAudio("sliding");
            machineController.CheckState();
        });
        machineController.OnReelStopEffect(this);
        shown.PlayReelsGlowAnimation(3, isClose: false);
        Shows.Sound("sliding");
        // Not from within the state that is just ending.
        this.After(0.05, () => reelStateManager.currentState = new RollMoveRepeat(reelStateManager, steps));
    }
}
