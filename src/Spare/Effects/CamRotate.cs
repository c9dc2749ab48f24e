using Engine.Input;

namespace Spare.Effects;

/// <summary>Turns its node about the upright axis, as a coin on a table: by a drag, and by itself.</summary>
public sealed class CamRotate : PointerRelay
{
    float _angle;
    Pose? _pose;

    /// <summary>Degrees for each pixel of a drag.</summary>
    public float RoatedSpeed = 1;

    /// <summary>Degrees a second.</summary>
    public float speed;

    protected override bool TakesDrags => true;

    public override void OnDrag(Touch touch) => Turn(touch.Delta.X * RoatedSpeed);

    protected override void Update() => Turn(speed * Clock.Step);

    void Turn(float degrees)
    {
        if (degrees == 0) return;
        _angle = (_angle + degrees) % 360;
        (_pose ??= Node.AddPose()).Scale = new(MathF.Cos(float.DegreesToRadians(_angle)), 1);
    }
}
