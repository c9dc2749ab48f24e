namespace Game.Slots.Bonus;

/// <summary>Before the reels start: they start when it ends.</summary>
public class OnPreRunProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPreRunAnimation(this);
}
