using Game.Slots.Data;

namespace Support.Machines;

/// <summary>Draws that a scene and the simulator share.</summary>
public sealed class Chance
{
    readonly SlotServices _services;

    public Chance(SlotServices services)
    {
        _services = services;
        services.Seed = 0;
    }

    /// <summary>Before a paid spin: its number decides what it and its free runs bring.</summary>
    public void Begin(int spin)
    {
        _services.Seed = ((ulong)spin << 24) + 1;
        Rewind();
    }

    /// <summary>Back to where the last draw ended: running reels may have drawn what they showed.</summary>
    public void Rewind() => _services.Random = new SlotRandom(_services.Seed!.Value);
}
