/*
 * Moves the reel on from its running speed, ever slower, until the speed is below stopV or
 * fastStop cuts the slowing short.
 */
namespace Game.Slots.Runtime;

public class RollSlowDown(ReelStateManager manager) : BaseReelState(manager)
{
    protected float currentV, currentA, stopV;

    public override void OnEnterState()
    {
        currentV = baseReel.GetRunningV();
        var tense = baseReel.NeedPlayAnticipationEffect();
        (currentA, stopV) = tense
            ? (gameConfigs.anticipationStopA, gameConfigs.anticipationStopV) : (gameConfigs.stopA, baseReel.GetStopV());
        if (tense) baseReel.PlayAnticipationAnimationSlowEffect();
        stateStartTime = Now;
    }

    public override void Updata(float deltaTime)
    {
        baseReel.ChangeElementsPosition(currentV * deltaTime);
        currentV -= currentA * deltaTime;
        // Tested after the move, so even with fastStop set one step is still made.
        if (currentV < stopV || Machine.fastStop) SetState();
    }
}
