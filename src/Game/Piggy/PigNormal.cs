namespace Game.Piggy;

/// <summary>The plain pig: a coin drops into it with every spin.</summary>
public sealed class PigNormal : PlayAnimatorMono
{
    public const string HideMsg = "DoSpinUpdatePiggyNormalHide";

    protected override void Created()
    {
        base.Created();
        Listen("DoSpinUpdateMsg", PlaySpinAnimation);
        Listen<bool>(HideMsg, RefreshPiggyNormal);
    }

    void RefreshPiggyNormal(bool isVisible) => Node.ActiveSelf = isVisible;

    void PlaySpinAnimation()
    {
        if (PiggyEvents.Pot?.IsFull() != true) MonoFun.PlayAnimation(myAnimator, "spin");
    }
}
