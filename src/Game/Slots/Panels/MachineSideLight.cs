using Engine.Animation;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>The lights at the machine's sides: "idle", "win" and "bonus".</summary>
public class MachineSideLight : Component
{
    Animator? myAnimator;

    protected override void Created()
    {
        myAnimator = Get<Animator>();
        Listen<string>(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, SetTrigger);
    }

    void SetTrigger(string trigger) => MonoFun.PlayAnimation(myAnimator, trigger);
}
