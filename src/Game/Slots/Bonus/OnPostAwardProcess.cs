namespace Game.Slots.Bonus;

/// <summary>After the winning symbols have begun to move.</summary>
public class OnPostAwardProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPostAwardAnimation(this);
}
