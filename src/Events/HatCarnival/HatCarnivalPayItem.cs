/*
 * Shows one step's reward on the paid track. The base class ticks it off when collected, and until
 * then Waiting follows mIsPay.
 */
namespace Events.HatCarnival;

public sealed class HatCarnivalPayItem : HatCarnivalStepItem
{
    protected override bool Collected => Hats.CheckPayRewardStatusByIndex(index);
    protected override string Waiting => Hats.mIsPay ? "unlockidle" : "lock";

    protected override void Created()
    {
        base.Created();
        ShowRewards(HatCarnivalManager.Pay);
        Listen(HatCarnivalManager.UnlockMsg, () => PlayAnimation("unlock"));
    }
}
