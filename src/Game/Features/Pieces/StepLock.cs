namespace Game.Features.Pieces;

/// <summary>The lock of a step whose turn comes later. A tap says what comes first.</summary>
public sealed class StepLock : Component
{
    protected override void Created() => Node.OnTap("", () => Node.ToggleTip("Tip"));
}
