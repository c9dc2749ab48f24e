/*
 * Produces repeatable random numbers from four words of state. Draw advances the state and returns
 * 64 bits, from whose upper end the public methods shape their results. Only the bounded int
 * overloads use up Budget. Nothing locks the state, so one instance must not be used by several
 * threads at once.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Game.Slots.Data;

/// <summary>A fast, even source that repeats itself for the same seed (xoshiro256**).</summary>
public sealed class SlotRandom : Random
{
    private ulong _a, _b, _c, _d;

    public SlotRandom() : this((ulong)new Random().NextInt64()) { }

    public SlotRandom(ulong seed)
    {
        // Mix moves seed on at each call, so the four words differ even for seed 0. They can't all
        // be zero, a state in which Draw would return 0 for ever.
        _a = Mix(ref seed);
        _b = Mix(ref seed);
        _c = Mix(ref seed);
        _d = Mix(ref seed);
    }

    /// <summary>So many more whole numbers may be asked for; then comes an <see cref="OverflowException"/>.</summary>
    internal ulong Budget { get; set; } = ulong.MaxValue;

    /// <summary>
    /// The shift leaves 31 bits; int.MaxValue is drawn again because Random.Next excludes it.
    /// </summary>
    public override int Next() => (int)(Draw() >> 33) is var n && n != int.MaxValue ? n : Next();

    public override int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxValue);
        // At 0 this throws before anything is drawn. Ranges with a single outcome cost budget too,
        // though they draw nothing.
        Budget = checked(Budget - 1);
        return maxValue < 2 ? 0 : (int)Below((uint)maxValue);
    }

    public override int Next(int minValue, int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);
        Budget = checked(Budget - 1);
        // Subtracting as long keeps wide ranges intact: int.MinValue to int.MaxValue gives
        // 4294967295, which still fits a uint.
        var span = (uint)((long)maxValue - minValue);
        return span < 2 ? minValue : (int)(minValue + Below(span));
    }

    public override long NextInt64() => (long)(Draw() >> 1) is var n && n != long.MaxValue ? n : NextInt64();
    public override long NextInt64(long maxValue) => NextInt64(0, maxValue);

    public override long NextInt64(long minValue, long maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);
        // Unsigned wrap-around gives the right distance for negative bounds too: -5 to 5 gives 10.
        var span = (ulong)maxValue - (ulong)minValue;
        return span < 2 ? minValue : minValue + (long)Math.BigMul(Draw(), span, out _);
    }

    public override double NextDouble() => (Draw() >> 11) * (1.0 / (1UL << 53));
    public override float NextSingle() => (Draw() >> 40) * (1.0f / (1 << 24));
    protected override double Sample() => NextDouble();
    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());

    public override void NextBytes(Span<byte> buffer)
    {
        foreach (ref var b in buffer) b = (byte)(Draw() >> 56);
    }

    // Every value equally likely: the few draws that would favour low ones are made again.
    private uint Below(uint max)
    {
        // The product's upper 32 bits are the result, its lower 32 bits decide on a redraw. For
        // max 3, least is 1, so only a lower half of 0 is drawn again. The costly remainder is
        // worked out only when the lower half is below max.
        var product = (Draw() >> 32) * max;
        if ((uint)product < max)
            for (var least = (0u - max) % max; (uint)product < least;) product = (Draw() >> 32) * max;
        return (uint)(product >> 32);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private ulong Draw()
    {
        var result = BitOperations.RotateLeft(_b * 5, 7) * 9;
        var t = _b << 17;
        _c ^= _a;
        _d ^= _b;
        _b ^= _c;
        _a ^= _d;
        _c ^= t;
        _d = BitOperations.RotateLeft(_d, 45);
        return result;
    }

    private static ulong Mix(ref ulong seed)
    {
        var z = seed += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
