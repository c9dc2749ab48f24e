namespace Game.Slots.Bonus;

/// <summary>The first step after the reels have stopped.</summary>
public class OnPostRunProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPostRunAnimation(this);
}
