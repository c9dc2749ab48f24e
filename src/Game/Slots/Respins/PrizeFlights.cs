using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// Lets symbols fly apart from a settlement: into a jar, a meter, a collector. It lies beside the controller.
/// </summary>
public sealed class PrizeFlights : Component
{
    /// <summary>A <see cref="FlyingPrize"/>, and its way.</summary>
    public Node? flyingPrize;
    public BezierPath? flyingWay;

    FlyBezier? _flight;

    /// <summary>A cell's symbol with its amount.</summary>
    public void Fly(BaseSymbolElement from, Node to, Action landed) =>
        Fly(from.Node, to, from.ReelContronller.elementConfigs.GetNormalSprite(from.symbolValue)?.Picture ?? "",
            from.CoinsText?.Text ?? "", landed);

    /// <param name="landed">Runs also where nothing can fly.</param>
    public void Fly(Node from, Node to, string picture, string amount, Action landed)
    {
        if (flyingPrize == null)
        {
            landed();
            return;
        }
        _flight ??= new(flyingPrize) { timeRange = new(0.55f), endHideDelay = 1 };
        _flight.CreateCoinBezierFrom(from, to, flyingWay, 1, _ =>
        {
            if (this.Exists()) landed();
        }, onBeforeStart: flying => (flying as FlyingPrize)?.Show(picture, amount));
    }
}
