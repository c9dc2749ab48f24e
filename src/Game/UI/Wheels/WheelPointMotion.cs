namespace Game.UI.Wheels;

/// <summary>The pointer of a wheel: each peg presses it aside, and lets it spring back.</summary>
public sealed class WheelPointMotion(Node pointer)
{
    /// <summary>Degrees of the pointer when a peg lets it go, and of the disc from the first touch to there.</summary>
    const float Most = 14, Touch = 7;

    const float Stiffness = 1400, Damping = 26;

    float _angle, _speed;

    /// <summary>One frame on.</summary>
    /// <param name="ahead">Degrees that the next peg has to go until it lets the pointer go.</param>
    /// <param name="passed">One has let it go in this frame.</param>
    public void Follow(float ahead, bool passed, bool isReverse)
    {
        var pressed = passed ? Most : Most * (1 - ahead / Touch);
        _speed -= (Stiffness * _angle + Damping * _speed) * Clock.Step;
        _angle += _speed * Clock.Step;
        if (pressed > 0 && pressed > _angle) (_angle, _speed) = (pressed, 0);
        else if (Math.Abs(_angle) < 0.05f && Math.Abs(_speed) < 1) (_angle, _speed) = (0, 0);
        var turned = isReverse ? -_angle : _angle;
        if (pointer.Exists() && pointer.Rotation != turned) pointer.Rotation = turned;
    }
}
