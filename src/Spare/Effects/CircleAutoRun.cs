namespace Spare.Effects;

/// <summary>Turns its node on and on.</summary>
public sealed class CircleAutoRun : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float speed = 10;

    protected override void Update() => Node.Rotation = (Node.Rotation + speed * Clock.Step) % 360;
}
