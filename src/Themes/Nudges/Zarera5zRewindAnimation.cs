using Engine.Animation;

namespace Themes.Nudges;

/// <summary>The banner that asks whether the reels will rewind.</summary>
public sealed class Zarera5zRewindAnimation : Component
{
    public Zarera5zReelsAnimation? mZarera5zReelsAnimation;

    Animator? rewindAnimator => Get<Animator>();

    public void PlayRewindInAnimation() => rewindAnimator?.Trigger("in");
    public void PlayRewindOutAnimation() => rewindAnimator?.Trigger("out");
    public void PlayRewindAnimation() => rewindAnimator?.Trigger("bonus");

    /// <summary>Called by the banner's clip.</summary>
    public void PlayWobbleAnimation() => mZarera5zReelsAnimation?.PlayWobbleAnimation();
}
