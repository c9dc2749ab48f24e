using Engine.Animation;

namespace Themes.Wheels.V50Azoradi;

/// <summary>Drifts like the night sky until it is first spun, and comes nearer for each spin.</summary>
public class V50AzoradiWheelController : WheelController
{
    const float Drift = 6, DriftTime = 600, Zoom = 0.06f, Overshoot = 10, SettleTime = 0.6f;

    Motion? _drift;

    public void SetWheelCycleRunningState()
    {
        _drift?.Kill();
        var from = Node.Rotation;
        _drift = Tween.Run(0f, Drift * DriftTime, DriftTime, turned => Node.Rotation = from - turned,
            ActionCurve.Linear, owner: this);
    }

    /// <summary>It has run a little past its wedge's middle, and swings back to it.</summary>
    public void Settle(Action settled) => Tween.Run(Target, base.Target, SettleTime, angle => Node.Rotation = angle,
        ActionCurve.EaseOutBack, end: settled, owner: this);

    protected override float Target => base.Target - Overshoot;

    public override void StartRoll()
    {
        _drift?.Kill();
        var (whole, size) = (Node.Parent!, Node.Parent!.Scale);
        Tween.Run(0f, MathF.PI, runTime, way => whole.Scale = size * (1 + Zoom * MathF.Sin(way)), ActionCurve.Linear,
            owner: this);
        base.StartRoll();
    }
}
