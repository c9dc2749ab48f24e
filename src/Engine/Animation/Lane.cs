using Engine.Timing;

namespace Engine.Animation;

/// <summary>A track at work on one node.</summary>
abstract class Lane
{
    public required ClipKey[] Keys { get; init; }

    /// <summary>Seconds by which this node comes later than the first one.</summary>
    public float Delay { get; init; }

    public float Every { get; init; }

    /// <summary>Runs on its own time, whatever the rounds of its clip.</summary>
    public bool Free { get; init; }

    public float End => Free ? 0 : Delay + Keys[^1].Time;

    /// <summary>What it moves: no two lanes of a clip have the same.</summary>
    public abstract (object, string) Subject { get; }

    public abstract void Show(double time);

    /// <summary>Puts back what was there before the clips.</summary>
    public abstract void Restore();

    /// <summary>The key before a time and the eased part of the way to the next.</summary>
    protected (int Key, float Part) At(double time)
    {
        var t = (float)(time - Delay);
        if (Every > 0 && t > 0) t = (float)((time - Delay) % Every);
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= t) next++;
        if (next == 0) return (0, 0);
        if (next == Keys.Length) return (next - 1, 0);
        var (from, to) = (Keys[next - 1], Keys[next]);
        return (next - 1, to.Ease.At((t - from.Time) / (to.Time - from.Time)));
    }
}
