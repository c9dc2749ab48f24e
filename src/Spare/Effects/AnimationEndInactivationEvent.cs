using Engine.Animation;

namespace Spare.Effects;

/// <summary>Lets a clip switch its animator off until the object is shown again.</summary>
public sealed class AnimationEndInactivationEvent : Component
{
    protected override void Shown() => Set(true);

    public void AnimationEndEvent() => Set(false);

    void Set(bool on)
    {
        if (Get<Animator>() is { } animator) animator.Enabled = on;
    }
}
