namespace Game.UI;

/// <summary>
/// As <see cref="PlayAnimationMono"/>, and it finds its animator when it is made: a trigger that the screen sets plays
/// at once.
/// </summary>
public class PlayAnimatorMono : PlayAnimationMono
{
    protected override void Created() => OnInitAnimator();
}
