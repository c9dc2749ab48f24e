using Engine.Animation;

namespace Game.UI.Wheels;

/// <summary>The pointer of a wheel: each peg kicks it aside, and it falls back.</summary>
public sealed class WheelPointMotion(Node pointer)
{
    const float Angle = 12, Out = 0.04f, Back = 0.35f;

    Motion? _swing;

    public void TrigerCollision(bool isReverse = false)
    {
        _swing?.Kill();
        var rest = isReverse ? -Angle : Angle;
        _swing = Tween.To(() => pointer.Rotation, rest, Out, Turn, owner: pointer,
            end: () => _swing = Tween.Run(rest, 0f, Back, Turn, ActionCurve.EaseOutBack, owner: pointer));

        void Turn(float angle) => pointer.Rotation = angle;
    }
}
