using System.Buffers;
using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Packs pictures onto few large pages, so that a frame needs few drawing calls. Pages only fill up; when more of them
/// are open than a frame should mix, all are cleared between two frames and the pictures in use come back as they are drawn.
/// </summary>
public sealed class Atlas
{
    static int _versions;

    readonly IDrawTarget _target;
    readonly List<Page> _pages = [];

    public Atlas(IDrawTarget target, int size = 4096, int maxPages = 2)
    {
        (_target, Size, MaxPages) = (target, size, maxPages);
        Open();
    }

    public int Size { get; }
    public int MaxPages { get; }
    public int Pages => _pages.Count;

    /// <summary>New with every clearing, and never that of another atlas: who keeps drawn quads compares it.</summary>
    public int Version { get; private set; } = Interlocked.Increment(ref _versions);

    /// <summary>The middle of a white spot that every page has at the same place, for plain colours.</summary>
    public Vector2 White => new(2f / Size, 2f / Size);

    public Slot Add(int width, int height, ReadOnlySpan<uint> pixels)
    {
        if (width > Size - 8 || height > Size - 8)
            throw new ArgumentException($"A picture of {width} × {height} does not fit a page");
        // A clear frame of one pixel keeps the neighbours out when a picture is drawn smaller or turned.
        int wide = width + 2, high = height + 2;
        var index = _pages.Count - 1;
        if (!_pages[index].Place(wide, high, out var x, out var y))
        {
            Open();
            _pages[++index].Place(wide, high, out x, out y);
        }
        var slot = new Slot(index, x + 1, y + 1, width, height, 1f / Size);
        _pages[index].Slots.Add(slot);
        var framed = ArrayPool<uint>.Shared.Rent(wide * high);
        framed.AsSpan(0, wide * high).Clear();
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width, width).CopyTo(framed.AsSpan((row + 1) * wide + 1, width));
        _target.Write(index, x, y, wide, high, framed.AsSpan(0, wide * high));
        ArrayPool<uint>.Shared.Return(framed);
        return slot;
    }

    /// <summary>Between frames: starts over when too many pages are open, and tells so.</summary>
    public bool Tidy()
    {
        if (_pages.Count <= MaxPages) return false;
        Clear();
        return true;
    }

    public void Clear()
    {
        foreach (var page in _pages)
            foreach (var slot in page.Slots) slot.Alive = false;
        _pages.Clear();
        Version = Interlocked.Increment(ref _versions);
        Open();
    }

    void Open()
    {
        var index = _pages.Count;
        _target.MakePage(index, Size);
        var page = new Page(Size);
        page.Place(5, 5, out _, out _);
        _pages.Add(page);
        Span<uint> white = stackalloc uint[16];
        white.Fill(uint.MaxValue);
        _target.Write(index, 0, 0, 4, 4, white);
    }

    /// <summary>Keeps the upper edge of what is filled (the "skyline") and puts each picture where it lies lowest.</summary>
    sealed class Page(int size)
    {
        readonly List<(int X, int Y, int Width)> _line = [(0, 0, size)];

        public List<Slot> Slots { get; } = [];

        public bool Place(int width, int height, out int x, out int y)
        {
            var best = -1;
            (x, y) = (0, int.MaxValue);
            for (var i = 0; i < _line.Count; i++)
            {
                if (_line[i].X + width > size) break;
                var top = 0;
                for (int j = i, left = width; left > 0; j++)
                {
                    top = Math.Max(top, _line[j].Y);
                    left -= _line[j].Width;
                }
                if (top + height > size || top >= y) continue;
                (best, x, y) = (i, _line[i].X, top);
            }
            if (best < 0) return false;
            var end = x + width;
            var next = best;
            while (next < _line.Count && _line[next].X + _line[next].Width <= end) next++;
            if (next < _line.Count && _line[next].X < end)
                _line[next] = (end, _line[next].Y, _line[next].X + _line[next].Width - end);
            _line.RemoveRange(best, next - best);
            _line.Insert(best, (x, y + height, width));
            return true;
        }
    }
}
