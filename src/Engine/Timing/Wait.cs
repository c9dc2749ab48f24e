namespace Engine.Timing;

/// <summary>
/// What a routine yields. Nothing (null) waits for the next frame; another iterator or <see cref="Routine"/> runs to
/// its end.
/// </summary>
public abstract class Wait
{
    /// <summary>After everything has moved and been laid out in this frame.</summary>
    public static readonly Wait FrameEnd = new End();

    /// <summary>Game seconds; also 0 takes a frame.</summary>
    public static Wait Seconds(double seconds) => new Span(seconds);

    /// <summary>Asked once a frame, from the next frame on.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    internal abstract bool Over(Clock clock);
    internal virtual void Begin(Clock clock) { }

    sealed class End : Wait
    {
        internal override bool Over(Clock clock) => true;
    }

    sealed class Span(double seconds) : Wait
    {
        double _until;
        internal override void Begin(Clock clock) => _until = clock.Time + seconds - Clock.Step / 4;
        internal override bool Over(Clock clock) => clock.Time >= _until;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool Over(Clock clock) => condition();
    }
}
