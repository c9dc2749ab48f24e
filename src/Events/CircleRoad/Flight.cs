using System.Collections;

namespace Events.CircleRoad;

/// <summary>Something won flies in an arc to where it counts.</summary>
static class Flight
{
    const float Seconds = 0.6f;

    /// <summary>A routine that ends when it has arrived.</summary>
    public static IEnumerator Of(string picture, Node from, Node to)
    {
        var thing = new Node("Flying") { SizeDelta = new(76) };
        thing.Add(new Image { Picture = picture, Touch = false });
        new FlyBezier(thing) { timeRange = new(Seconds) }.CreateCoinBezierFrom(from, to, null, 1);
        yield return Wait.Seconds(Seconds);
    }
}
