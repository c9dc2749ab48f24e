using System.Collections;

namespace Events.CircleRoad;

/// <summary>The flag at the road's end. It flies to the dash for each finished circle, and is hoisted again.</summary>
public sealed class CircleRoadGameFlagFlyPanel : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Listen(RoadMsg.NewCircle, () => this.After(2, () => PlayAnimation("normal")));
    }

    /// <summary>A routine that ends when it has arrived.</summary>
    public IEnumerator StartFly(Node target)
    {
        PlayAnimation("hide");
        yield return Flight.Of(Node.Get<Cloth>("Cloth")!.Picture, Node, target);
        Stage.Bus.Send(RoadMsg.Flag, "play");
    }
}
