namespace Engine.Timing;

/// <summary>
/// The game's time. Steps last exactly 1/60 s however fast the screen is, since reels and bars count frames.
/// Real time and the device's date run on their own; a test sets them by hand.
/// </summary>
public sealed class Clock
{
    public const float Step = 1f / 60;

    readonly Func<double>? _real;
    readonly Func<DateTime>? _device;
    double _realByHand, _rested, _restsSince = double.NaN;
    DateTime _deviceByHand;

    /// <summary>A clock for tests: real time and date move with the frames, from a fixed start.</summary>
    public Clock() : this(new DateTime(2030, 1, 15, 12, 0, 0, DateTimeKind.Utc)) { }

    public Clock(DateTime start) => _deviceByHand = DateTime.SpecifyKind(start, DateTimeKind.Utc);

    public Clock(Func<double> real, Func<DateTime> device) => (_real, _device) = (real, device);

    public long Frame { get; private set; }

    /// <summary>Game seconds since the start: frames × <see cref="Step"/>.</summary>
    public double Time => Frame / 60.0;

    /// <summary>Real seconds since the start, also while the game stands still.</summary>
    public double Real => _real?.Invoke() ?? _realByHand;

    /// <summary>The window is minimised: what is timed for the eye waits.</summary>
    public bool Resting
    {
        get => !double.IsNaN(_restsSince);
        set
        {
            if (value == Resting) return;
            if (!value) _rested += Real - _restsSince;
            _restsSince = value ? Real : double.NaN;
        }
    }

    /// <summary><see cref="Real"/> without the time of <see cref="Resting"/>.</summary>
    public double Awake => (Resting ? _restsSince : Real) - _rested;

    /// <summary>The device's date and time, UTC.</summary>
    public DateTime DeviceNow => _device?.Invoke() ?? _deviceByHand;

    /// <summary>Lets real time and date pass without frames, as when the program sleeps.</summary>
    public void Skip(TimeSpan span)
    {
        if (_real != null) throw new InvalidOperationException("This clock shows the real time");
        _realByHand += span.TotalSeconds;
        _deviceByHand += span;
    }

    internal void Advance()
    {
        Frame++;
        if (_real != null) return;
        _realByHand += 1 / 60.0;
        _deviceByHand = _deviceByHand.AddTicks(TimeSpan.TicksPerSecond / 60);
    }
}
