namespace Engine.Controls;

/// <summary>
/// Where the entries of a list lie. Sizes become known as rows are shown; until then an entry counts as long as a
/// typical one. An endless list runs both ways from entry 0.
/// </summary>
sealed class RowSizes
{
    const float Unknown = -1;

    readonly Half _after = new(), _before = new();
    float _typical, _spacing;

    public int Count { get; private set; }
    public bool Endless => Count < 0;
    public float Typical => _typical;

    public void Reset(int count, float spacing)
    {
        (_typical, _spacing) = (0, spacing);
        _after.Clear();
        _before.Clear();
        Resize(count);
    }

    public void Resize(int count)
    {
        Count = count;
        if (count >= 0) _after.Cut(count);
    }

    public bool Has(int index) => Endless || index >= 0 && index < Count;

    /// <summary>The first size that becomes known stands for all that aren't.</summary>
    public void Set(int index, float size)
    {
        if (_typical == 0 && size > 0)
        {
            _typical = size;
            _after.Forget(0);
            _before.Forget(0);
        }
        if (index >= 0) _after.Set(index, size);
        else _before.Set(-1 - index, size);
    }

    public float Size(int index)
    {
        var size = index >= 0 ? _after.Size(index) : _before.Size(-1 - index);
        return size == Unknown ? _typical : size;
    }

    /// <summary>The row with the gap behind it; an entry without height has none.</summary>
    float Extent(float size) =>
        size == Unknown ? (_typical == 0 ? 0 : _typical + _spacing) : size == 0 ? 0 : size + _spacing;

    public float Start(int index) => index >= 0 ? _after.Start(index, this) : -_before.Start(-index, this);

    /// <summary>Of all entries, without a gap at the end.</summary>
    public float Total => Endless ? 0 : MathF.Max(0, Start(Count) - _spacing);

    /// <summary>The first entry that reaches beyond a place.</summary>
    public int At(float place)
    {
        if (place <= 0 && !Endless || _typical == 0) return 0;
        // Endless lists know only as much as they have shown: far places are reached by steps of a typical row.
        int low = Endless ? (int)MathF.Floor(place / (_typical + _spacing)) - 2 : 0, high = Endless ? low + 4 : Count;
        while (Endless && Start(low) > place) low -= 1 + (int)((Start(low) - place) / (_typical + _spacing));
        while (Endless && Start(high) < place) high += 1 + (int)((place - Start(high)) / (_typical + _spacing));
        while (low < high)
        {
            var middle = low + (high - low) / 2;
            if (Start(middle + 1) < place) low = middle + 1;
            else high = middle;
        }
        return low;
    }

    /// <summary>Sizes from entry 0 on, with the places where they start as far as these were asked for.</summary>
    sealed class Half
    {
        readonly List<float> _sizes = [], _starts = [0];

        public void Clear()
        {
            _sizes.Clear();
            Forget(0);
        }

        public void Cut(int count)
        {
            if (count < _sizes.Count) _sizes.RemoveRange(count, _sizes.Count - count);
            Forget(count);
        }

        public void Forget(int from)
        {
            if (_starts.Count > from + 1) _starts.RemoveRange(from + 1, _starts.Count - from - 1);
        }

        public float Size(int at) => at < _sizes.Count ? _sizes[at] : Unknown;

        public void Set(int at, float size)
        {
            while (_sizes.Count <= at) _sizes.Add(Unknown);
            if (_sizes[at] == size) return;
            _sizes[at] = size;
            Forget(at);
        }

        public float Start(int at, RowSizes all)
        {
            while (_starts.Count <= at) _starts.Add(_starts[^1] + all.Extent(Size(_starts.Count - 1)));
            return _starts[at];
        }
    }
}
