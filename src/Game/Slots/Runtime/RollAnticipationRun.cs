using Game.Audio;
namespace Game.Slots.Runtime;

/// <summary>Longer and faster, because a feature may be won on this reel.</summary>
public class RollAnticipationRun(ReelStateManager manager) : BaseReelState(manager)
{
    public override void OnEnterState() => stateStartTime = Now;

    public override void Updata(float deltaTime)
    {
        if (Now - stateStartTime < gameConfigs.anticipationRunTime && !Machine.fastStop)
        {
            baseReel.ChangeElementsPosition(gameConfigs.anticipationFastRunV * deltaTime);
            return;
        }
        // Otherwise the tension rises until the reel has landed.
        if (Machine.fastStop) AudioEntity.Instance.StopAnticipationSoundEffect(Machine.Dialog);
        SetState(deltaTime);
    }
}
