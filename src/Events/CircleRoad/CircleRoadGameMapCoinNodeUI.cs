using System.Numerics;
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>The coins that jump out of a reward when the token passes over it.</summary>
public sealed class CircleRoadGameMapCoinNodeUI : Component
{
    const float Lifetime = 1;

    [Child("Animation")] Animator myAnimator = null!;

    /// <param name="position">On the stage.</param>
    public void RefreshNodeData(Vector2 position) => Node.WorldPosition = position;

    public void PlayAnimation(string strAniTrigger) => myAnimator.Trigger(strAniTrigger);

    /// <summary>They rise, fade and are gone.</summary>
    public void CollectOneCoinOut()
    {
        PlayAnimation("out");
        this.After(Lifetime, Node.Destroy);
    }
}
