namespace Game.UI.Wheels;

/// <summary>
/// One turn of a prize wheel: it draws back, speeds up evenly, runs, and slows down so that the last pegs creep by.
/// </summary>
sealed class WheelRun
{
    /// <summary>Degrees a second, and a second squared.</summary>
    public const float FullSpeed = 500, SpeedingUp = 375;

    const float BackTime = 0.25f, UpTime = FullSpeed / SpeedingUp, UpWay = FullSpeed * UpTime / 2;

    /// <summary>Seconds from the start until it has its full speed.</summary>
    public const float AtFullSpeed = BackTime + UpTime;

    /// <summary>2 would be a brake that is held evenly; more lets it creep longer at the end.</summary>
    const float Slowing = 2.5f;

    readonly float _back, _way, _runTime, _slowTime;

    /// <param name="rest">Degrees to the wedge, below 360. So many whole turns are added as it takes.</param>
    /// <param name="seconds">
    /// Of an average run: the way at full speed lasts up to 0.36 s more or less, as it has to end at the wedge.
    /// </param>
    /// <param name="back">Degrees by which it is drawn back.</param>
    /// <param name="turns">More whole turns than that.</param>
    public WheelRun(float rest, float seconds, float back, int turns)
    {
        const float wholeTurn = 360 / FullSpeed;
        _back = back;
        _slowTime = MathF.Max(0.5f, seconds - BackTime - UpTime - wholeTurn / 2);
        var least = UpWay + FullSpeed * _slowTime / Slowing - back;
        _way = rest + 360 * (MathF.Ceiling((least - rest) / 360) + turns);
        _runTime = (_way - least) / FullSpeed;
    }

    public float Seconds => BackTime + UpTime + _runTime + _slowTime;

    /// <summary>Degrees a second, once it has had its full speed.</summary>
    public float Speed(float time) => FullSpeed * MathF.Pow(Left(time - AtFullSpeed), Slowing - 1);

    /// <summary>Degrees from the start, after so many seconds.</summary>
    public float At(float time)
    {
        if (time < BackTime) return -_back * (1 - MathF.Cos(MathF.PI * time / BackTime)) / 2;
        time -= BackTime;
        if (time < UpTime) return SpeedingUp * time * time / 2 - _back;
        time -= UpTime;
        if (time < _runTime) return UpWay + FullSpeed * time - _back;
        return _way - FullSpeed * _slowTime / Slowing * MathF.Pow(Left(time), Slowing);
    }

    /// <summary>The part of the slowing down that is still to come, so many seconds after it had full speed.</summary>
    float Left(float time) => Math.Clamp(1 - (time - _runTime) / _slowTime, 0, 1);
}
