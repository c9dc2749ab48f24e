using Engine.Animation;

namespace Game.UI;

/// <summary>Plays the triggers that are sent to its name.</summary>
public class AnimationEventBland : Component
{
    public const string AnimationEventBlandStrKey = "AnimationEventBland";

    public string animationStringEventID = "";

    string Message => AnimationEventBlandStrKey + animationStringEventID;

    protected override void Created() => Listen<string>(Message, PlayAnimation);

    public void PlayAnimation(string trigger) => MonoFun.PlayAnimation(Get<Animator>(), trigger);
}

/// <summary>Lets a clip hide its object at its end.</summary>
public sealed class AnimationObjActiveEvent : AnimationEventBland
{
    public void OnAnimationEndSetActiveFalse() => Node.ActiveSelf = false;
}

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
