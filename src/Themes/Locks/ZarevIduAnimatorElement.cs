namespace Themes.Locks;

/// <summary>In free spins the wilds burn, and win with a flicker of their own.</summary>
public sealed class ZarevIduAnimatorElement : AnimatorElement
{
    const int FirstWild = 9, LastWild = 11;

    public override void PlayAnimation(string animationId)
    {
        var burns = symbolValue is >= FirstWild and <= LastWild
            && animationId is nameof(AnimationState.WinLowCoins) or nameof(AnimationState.WinHighCoins)
            && ReelContronller.machineController.freespinGame is ZarevIduFreespinGame { IsEnterGame: true };
        base.PlayAnimation(burns ? "win" : animationId);
    }
}
