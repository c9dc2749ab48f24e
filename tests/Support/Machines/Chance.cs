using Game.Slots.Data;

namespace Support.Machines;

/// <summary>
/// Gives every draw of a paid spin and its free runs a seed of its own, so that a scene and the simulator draw the same
/// however much chance the scene uses in between.
/// </summary>
public sealed class Chance
{
    readonly SlotServices _services;
    ulong _seed;

    public Chance(SlotServices services)
    {
        _services = services;
        services.Drawing = Next;
    }

    /// <summary>Before a paid spin.</summary>
    public void Begin(int spin)
    {
        _seed = (ulong)spin << 24;
        Next();
    }

    /// <summary>Back to where the last draw ended: running reels may have drawn what they showed.</summary>
    public void Rewind() => _services.Random = new SlotRandom(_seed);

    void Next() => _services.Random = new SlotRandom(++_seed);
}
