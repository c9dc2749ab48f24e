using Engine.Objects;

namespace Engine.Timing;

/// <summary>
/// Something that runs for a while: a delay, a tween, a flight. It advances after the updates of each frame, on game
/// time. All its operations are safe from inside its own callbacks.
/// </summary>
/// <remarks>
/// A length of 0 or less ends at once, inside the call that started it; any other takes at least one frame.
/// A motion whose owner is destroyed is killed.
/// </remarks>
public abstract class Motion
{
    readonly double _delay, _length;
    readonly ILife? _owner;
    Action? _end;
    readonly long _born = Stage.Current.Clock.Frame;
    int _frames;
    bool _begun, _broken, _killed, _paused;

    private protected Motion(double seconds, double delay, Action? end, ILife? owner)
    {
        _length = seconds > 0 ? seconds : 0;
        _delay = delay > 0 ? delay : 0;
        _end = end;
        _owner = owner;
    }

    /// <summary>Over: at its end, finished early or killed.</summary>
    public bool Done { get; private set; }

    public double Length => _length;

    /// <summary>Seconds since the delay was over, at most the length.</summary>
    public double Elapsed => Done && !_killed ? _length : Math.Clamp(_frames / 60.0 - _delay, 0, _length);

    public void Pause() => _paused = true;
    public void Resume() => _paused = false;

    /// <summary>Goes to the end now: the last value is set and the end callbacks run.</summary>
    public void Finish()
    {
        if (Done) return;
        if (_owner is { Destroyed: true })
        {
            Kill();
            return;
        }
        Done = true;
        if (!_begun) Open();
        Move(1);
        var end = _end;
        _end = null;
        if (end != null && !_killed) CallAll(end);
    }

    /// <summary>Stops where it is; the end callbacks don't run.</summary>
    public void Kill()
    {
        Done = _killed = true;
        _end = null;
    }

    /// <summary>
    /// Adds a callback for the end. On a motion that has ended it runs at once, on a killed one never.
    /// </summary>
    public Motion Then(Action callback)
    {
        if (!Done) _end += callback;
        else if (!_killed) CallAll(callback);
        return this;
    }

    /// <summary>When the delay is over, before the first <see cref="Show"/>.</summary>
    private protected virtual void Begin() { }

    /// <param name="part">How much of the length has passed, 0 to 1; exactly 1 at the end.</param>
    private protected virtual void Show(float part) { }

    internal Motion Start()
    {
        if (_length + _delay <= 0) Finish();
        else Motions.Of(Stage.Current).Add(this);
        return this;
    }

    /// <summary>One frame on. In the frame of the start no time has passed: it shows the first value.</summary>
    internal void Advance()
    {
        if (Done || _paused) return;
        if (_owner is { Destroyed: true })
        {
            Kill();
            return;
        }
        if (Stage.Current.Clock.Frame != _born) _frames++;
        var time = _frames / 60.0;
        const double near = Clock.Step / 4;
        if (time < _delay - near) return;
        if (!_begun) Open();
        if (Done) return;
        if (_frames > 0 && time >= _delay + _length - near) Finish();
        else Move((float)((time - _delay) / _length));
    }

    void Move(float part)
    {
        // Whoever threw once would throw in every frame: the motion still reaches its end, without that value.
        if (_broken || _killed) return;
        try
        {
            Show(part < 1 ? Math.Max(part, 0) : 1);
        }
        catch (Exception e)
        {
            _broken = true;
            Stage.Current.Report(e, "motion");
        }
    }

    void Open()
    {
        _begun = true;
        try
        {
            Begin();
        }
        catch (Exception e)
        {
            _broken = true;
            Stage.Current.Report(e, "start of a motion");
        }
    }

    static void CallAll(Action callbacks)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            Stage.Current.Guard(callback, "end of a motion");
    }
}

public static class Later
{
    /// <summary>
    /// A free delay: it outlives the screen that started it, so its callback asks whether things still exist.
    /// With 0 seconds or less it runs inside this call.
    /// </summary>
    public static Motion After(double seconds, Action callback) => new Delay(seconds, callback, null).Start();

    /// <summary>A delay that dies with its owner. It runs on while the owner is hidden.</summary>
    public static Motion After(this ILife owner, double seconds, Action callback) =>
        new Delay(seconds, callback, owner).Start();
}
