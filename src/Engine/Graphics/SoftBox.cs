using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>A rounded box, hard or blurred: how much of a point it covers. y runs down.</summary>
readonly struct SoftBox
{
    const int Steps = 12;
    static readonly float[] Sum = MakeSum();

    readonly float _left, _top, _right, _bottom, _radius, _sigma;

    /// <param name="blur">Twice the standard deviation, as drawing programs count it.</param>
    public SoftBox(float left, float top, float right, float bottom, float radius, float blur = 0)
    {
        (_left, _top, _right, _bottom) = (left, top, right, bottom);
        _radius = Math.Clamp(radius, 0, Math.Max(0, Math.Min(right - left, bottom - top) / 2));
        _sigma = blur / 2;
    }

    /// <summary>
    /// Another outline in the box's place; the box then only tells how far it is grown and moved down.
    /// </summary>
    public Form? Form { get; init; }

    /// <summary>With a sharp edge that is one device pixel soft.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Cover(float x, float y, float density) => Math.Clamp(0.5f - Distance(x, y) * density, 0, 1);

    /// <summary>From the edge; negative inside.</summary>
    public float Distance(float x, float y)
    {
        if (Form != null) return Form.Distance(x, y - _top + _left) + _left;
        float halfX = (_right - _left) / 2, halfY = (_bottom - _top) / 2;
        var qx = MathF.Abs(x - (_left + _right) / 2) - halfX + _radius;
        var qy = MathF.Abs(y - (_top + _bottom) / 2) - halfY + _radius;
        if (qx <= 0 || qy <= 0) return MathF.Max(qx, qy) - _radius;
        return MathF.Sqrt(qx * qx + qy * qy) - _radius;
    }

    /// <summary>The blurred box along one row, for many points of it.</summary>
    public Row At(float y, Span<float> buffer)
    {
        // Each step stands for a slice of the box around this height: its weight and how far its ends are drawn in.
        if (Form != null) return new(this, y);
        var count = 0;
        float from = MathF.Max(_top, y - 3 * _sigma), to = MathF.Min(_bottom, y + 3 * _sigma);
        if (to <= from || _sigma <= 0) return new(buffer[..0], 0, 0, 1);
        var step = (to - from) / Steps;
        for (var i = 0; i < Steps; i++)
        {
            float a = from + i * step, b = a + step, middle = a + step / 2;
            var weight = Normal((b - y) / _sigma) - Normal((a - y) / _sigma);
            if (weight <= 0) continue;
            var rise = MathF.Max(_top + _radius - middle, middle - (_bottom - _radius));
            buffer[count++] = weight;
            buffer[count++] = rise <= 0 ? 0 : _radius - MathF.Sqrt(MathF.Max(0, _radius * _radius - rise * rise));
        }
        return new(buffer[..count], _left, _right, _sigma);
    }

    public const int RowLength = Steps * 2;

    public readonly ref struct Row(ReadOnlySpan<float> slices, float left, float right, float sigma)
    {
        readonly ReadOnlySpan<float> _slices = slices;
        readonly SoftBox _whole;
        readonly float _y;

        public Row(SoftBox whole, float y) : this([], 0, 0, 1) => (_whole, _y) = (whole, y);

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public float Cover(float x)
        {
            if (_whole.Form != null) return _whole._sigma > 0 ? Normal(-_whole.Distance(x, _y) / _whole._sigma) : 0;
            var sum = 0f;
            for (var i = 0; i < _slices.Length; i += 2)
                sum += _slices[i] * (Normal((right - _slices[i + 1] - x) / sigma) - Normal(
                    (left + _slices[i + 1] - x) / sigma));
            return sum;
        }
    }

    /// <summary>The part of a bell curve below a point, in standard deviations.</summary>
    static float Normal(float at)
    {
        var place = (at + 3) * (Sum.Length - 1) / 6;
        if (place <= 0) return 0;
        if (place >= Sum.Length - 1) return 1;
        var i = (int)place;
        return Sum[i] + (Sum[i + 1] - Sum[i]) * (place - i);
    }

    static float[] MakeSum()
    {
        var sums = new double[1201];
        for (var i = 1; i < sums.Length; i++)
        {
            var x = -3 + (i - 0.5) * 6 / (sums.Length - 1);
            sums[i] = sums[i - 1] + Math.Exp(-x * x / 2);
        }
        return [.. sums.Select(s => (float)(s / sums[^1]))];
    }
}
