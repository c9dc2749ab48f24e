namespace Game.Piggy;

/// <summary>Wears the wheel's badge while that event runs.</summary>
public sealed class PiggyWheelPanel : Component
{
    public string badge = nameof(PiggyWheelPanel);

    protected override void Created()
    {
        if (!PiggyEvents.Wheel.IsOn) return;
        var bundle = PiggyEvents.Wheel.Bundle("Pendant");
        MonoFun.InstantiateBundleByPath($"{bundle}/{badge}", bundle, Node);
    }
}
