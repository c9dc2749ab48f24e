using Engine.Graphics;
using Game.Actions;
using Game.Audio;

namespace Game.UI.Flights;

/// <summary>
/// Lets coins and gems fly to their counters whenever something was collected. It lies on the layer above all dialogs
/// and listens for "CollectBonus" with the place, the way and the number of pieces.
/// </summary>
public sealed class CoinsAnimation : Component
{
    FlyBezier? _coins, _gems;

    protected override void Created() => Listen<Node, PathType, int>(AddAmount.CollectBonus, Collect);

    void Collect(Node from, PathType pathType, int count)
    {
        AudioEntity.Instance.PlayCollectCoinsEffect();
        CreateCoinBezierFrom(from, pathType, count);
    }

    public void CreateCoinBezierFrom(Node? from, PathType pathType, int count)
    {
        var gems = pathType is PathType.Gem or PathType.GemPosition;
        var target = gems ? FlyAnimation.gemsTransform : FlyAnimation.balanceTransform;
        var flight = gems ? _gems ??= new("Shared/GemsImage") : _coins ??= new("Shared/CoinsImage");
        flight.CreateCoinBezierFrom(from, target, null, count, _ => FlyEndEffct(target),
            onBeforeStart: pathType == PathType.Shop ? static coin => ((CoinsFlyBezierObject)coin).scale = 3 : null);
    }

    /// <summary>The sparks of a counter: its child "FX_Q".</summary>
    public static void FlyEndEffct(Node? effect) => effect.Living()?.Get<Particles>("FX_Q")?.Play();
}
