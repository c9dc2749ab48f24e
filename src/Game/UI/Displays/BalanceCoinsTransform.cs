/*
 * Makes its node the shared landing target; the last started wins.
 */
namespace Game.UI.Displays;

/// <summary>Where coins land.</summary>
public sealed class BalanceCoinsTransform : Component
{
    protected override void Started() => FlyAnimation.balanceTransform = Node;
}
