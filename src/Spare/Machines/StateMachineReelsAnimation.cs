namespace Spare.Machines;

/// <summary>Hands wins to an animator of the machine's own, which knows the triggers "BigWin" and "SmallWin".</summary>
public class StateMachineReelsAnimation : ReelsAnimation
{
    public Engine.Animation.Animator? fsm;

    public override void PlayBigAnimation() => PlayStateMachineAnimationByEvent("BigWin", base.PlayBigAnimation);
    public override void PlaySmallAnimation() => PlayStateMachineAnimationByEvent("SmallWin", base.PlaySmallAnimation);

    public void PlayStateMachineAnimationByEvent(string key, Action? otherwise = null)
    {
        if (fsm != null) fsm.Trigger(key);
        else otherwise?.Invoke();
    }
}
