/*
 * Rests as "hide" or "idle" by mIsPay when created, then lifts on UnlockMsg, which the manager
 * sends only as mIsPay turns true.
 */
namespace Events.HatCarnival;

/// <summary>The cover over the paid track.</summary>
public sealed class HatCarnivalPayLock : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        PlayAnimation(HatCarnivalManager.Instance.mIsPay ? "hide" : "idle");
        Listen(HatCarnivalManager.UnlockMsg, () => PlayAnimation("unlock"));
    }
}
