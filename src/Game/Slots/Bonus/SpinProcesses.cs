namespace Game.Slots.Bonus;

/// <summary>Before the reels start: they start when it ends.</summary>
public class OnPreRunProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPreRunAnimation(this);
}

/// <summary>The first step after the reels have stopped.</summary>
public class OnPostRunProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPostRunAnimation(this);
}

/// <summary>After the winning symbols have begun to move.</summary>
public class OnPostAwardProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPostAwardAnimation(this);
}

/// <summary>Before a spin, on machines whose own controller binds it.</summary>
public class OnPreSpinProcess : BaseExtraAward
{
    public override void PlayAnimation() => machineController.reelsAnimation.PlayPreSpinAnimation(this);
}
