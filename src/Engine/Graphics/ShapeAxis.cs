namespace Engine.Graphics;

/// <summary>
/// One axis of a shape's picture: strips that are drawn pixel by pixel near the edges, and few samples where colours
/// change slowly or not at all. A strip's ends are measured from either end of the box.
/// </summary>
sealed class ShapeAxis
{
    public readonly record struct Strip(float From, bool FromEnd, float To, bool ToEnd, float TexelFrom, float TexelTo);

    readonly List<float> _samples = [];
    readonly List<Strip> _strips = [];
    readonly float _length, _density;

    /// <param name="outer">How far shadow and glow reach beyond the two ends, and how far sharp lines do.</param>
    /// <param name="cap">How far from an end the edge's own lines matter, and how far its soft shadows do.</param>
    /// <param name="middle">Steps in pixels between samples of the middle: 0 if it is all alike, 1 for every
    /// pixel.</param>
    public ShapeAxis(float length, (float Start, float End) outer, (float Start, float End) sharp,
        (float Sharp, float Soft) cap,
        float middle, float density)
    {
        (_length, _density) = (length, density);
        // A narrow rim of shadow is not worth strips of its own.
        if (outer.Start < 30) sharp.Start = outer.Start;
        if (outer.End < 30) sharp.End = outer.End;
        Soft(-outer.Start, -sharp.Start);
        if (middle == 1 || cap.Sharp * 2 + 2 >= length)
            Sharp(-sharp.Start, false, length + sharp.End, true);
        else
        {
            Sharp(-sharp.Start, false, cap.Sharp, false);
            if (middle > 0 || cap.Soft * 2 + 2 >= length)
                Take(2 + (int)((length - 2 * cap.Sharp) / Math.Max(middle, 4)), cap.Sharp, length - cap.Sharp);
            else
            {
                Soft(cap.Sharp, cap.Soft);
                Take(1, cap.Soft, length - cap.Soft);
                Soft(length - cap.Soft, length - cap.Sharp);
            }
            Sharp(length - cap.Sharp, true, length + sharp.End, true);
        }
        Soft(length + sharp.End, length + outer.End);
    }

    public IReadOnlyList<float> Samples => _samples;
    public IReadOnlyList<Strip> Strips => _strips;

    void Soft(float from, float to)
    {
        if (to - from > 0.01f) Take(2 + (int)((to - from) / 5), from, to);
    }

    void Take(int count, float from, float to)
    {
        var first = _samples.Count;
        for (var i = 0; i < count; i++)
            _samples.Add(count == 1 ? (from + to) / 2 : from + (to - from) * i / (count - 1));
        Add(from, from > _length / 2, to, to > _length / 2, first + 0.5f, first + count - 0.5f);
    }

    void Sharp(float from, bool fromEnd, float to, bool toEnd)
    {
        var first = _samples.Count;
        var count = Math.Max(1, (int)MathF.Round((to - from) * _density));
        for (var i = 0; i < count; i++) _samples.Add(from + (i + 0.5f) * (to - from) / count);
        Add(from, fromEnd, to, toEnd, first, first + count);
    }

    void Add(float from, bool fromEnd, float to, bool toEnd, float texelFrom, float texelTo) =>
        _strips.Add(new(fromEnd ? from - _length : from, fromEnd, toEnd ? to - _length : to, toEnd, texelFrom,
            texelTo));
}
