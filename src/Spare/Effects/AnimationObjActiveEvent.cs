namespace Spare.Effects;

/// <summary>Lets a clip hide its object at its end.</summary>
public sealed class AnimationObjActiveEvent : AnimationEventBland
{
    public void OnAnimationEndSetActiveFalse() => Node.ActiveSelf = false;
}
