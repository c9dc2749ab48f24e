namespace Game.Slots.Bonus;

/// <summary>Before a spin, on machines whose own controller binds it.</summary>
public class OnPreSpinProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPreSpinAnimation(this);
}
