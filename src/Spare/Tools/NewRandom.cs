namespace Spare.Tools;

/// <summary>
/// A small fast generator whose numbers depend on the seed alone: two multiply-with-carry generators in one.
/// </summary>
public sealed class NewRandom
{
    uint z, w;

    /// <summary>Seeded from the device's clock.</summary>
    public NewRandom()
    {
        var t = SystemTime.Now.Ticks;
        z = (uint)((t & 0xFFFF0000) | (t >> 48));
        w = (uint)((((t >> 32) & 0xFFFF) << 16) | (t & 0xFFFF));
    }

    public NewRandom(uint seed) =>
        (z, w) = ((seed >> 16) * (seed >> 16), (0xFFFF - (seed & 0xFFFF)) * (0xFFFF - (seed & 0xFFFF)));

    public uint GetUint()
    {
        z = 36969 * (z & 0xFFFF) + (z >> 16);
        w = 18000 * (w & 0xFFFF) + (w >> 16);
        return (z << 16) + w;
    }

    public int Next() => (int)(GetUint() & 0x7FFFFFFF);

    /// <summary>From 0, below max; anything at all for 0.</summary>
    public int Next(int max) => GetUint() is var u && max == 0 ? (int)u : (int)(u % (long)max);

    public int Next(int min, int max) => unchecked(Next(max - min) + min);

    /// <summary>Between 0 and 1, never either.</summary>
    public double NextDouble() => (GetUint() + 1.0) * 2.328306435454494e-10;

    public void NextBytes(byte[]? buffer)
    {
        for (var i = 0; i < buffer?.Length; i++)
        {
            GetUint();
            buffer[i] = (byte)w;
        }
    }
}
