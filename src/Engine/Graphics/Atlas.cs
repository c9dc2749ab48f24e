using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// Packs pictures onto few large pages, so that a frame needs few drawing calls. Pages only fill up; when more of them
/// are open than a frame should mix, the one in least use is given up between two frames. What was still needed of it
/// comes back as it is drawn.
/// </summary>
public sealed class Atlas
{
    /// <summary>What the white spot takes of each page.</summary>
    const int Corner = 5;

    static int _versions;

    readonly IDrawTarget _target;
    readonly uint[] _band = new uint[16384];

    /// <summary>Null where one was given up: its number is the next to be opened.</summary>
    readonly List<Page?> _pages = [];
    int _filling, _leaving = -1;

    public Atlas(IDrawTarget target, int size = 4096, int maxPages = 2)
    {
        (_target, Size, MaxPages) = (target, size, maxPages);
        Open();
    }

    public int Size { get; }
    public int MaxPages { get; }
    public int Pages { get; private set; }

    /// <summary>How much of a page all pictures take together.</summary>
    public float Filled =>
        _pages.Sum(static page => page?.Slots.Sum(static slot => (float)slot.Width * slot.Height) ?? 0) / Size / Size;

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
        var limit = _target.PageHeight(Size);
        if (!_pages[_filling]!.Place(wide, high, limit, out var x, out var y))
            Open().Place(wide, high, Math.Max(limit, high + Corner), out x, out y);
        var slot = new Slot(_filling, x + 1, y + 1, width, height, 1f / Size);
        _pages[_filling]!.Slots.Add(slot);
        // In bands, so that a small buffer serves pictures of any size.
        for (int top = 0, rows; top < high; top += rows)
        {
            rows = Math.Min(high - top, _band.Length / wide);
            var band = _band.AsSpan(0, rows * wide);
            band.Clear();
            for (var row = Math.Max(1, top); row < Math.Min(top + rows, high - 1); row++)
                pixels.Slice((row - 1) * width, width).CopyTo(band[((row - top) * wide + 1)..]);
            _target.Write(_filling, x, y + top, wide, rows, band);
        }
        return slot;
    }

    /// <summary>
    /// Between frames: while too many pages are open, one is told to leave, and is given up when no picture waits to be
    /// made anew elsewhere. One that the screen hardly needs leaves before the next is opened, so that their memory
    /// isn't taken at the same time. Tells whether pictures may have been lost.
    /// </summary>
    /// <param name="drawn">The last frame, by which the pages' use is judged.</param>
    /// <param name="gently">False where pictures are made the moment they are missed.</param>
    /// <param name="awaited">The last frame has drawn a picture from the leaving page.</param>
    public bool Tidy(ReadOnlySpan<Batch> drawn, bool gently, bool awaited)
    {
        var lost = false;
        // Of low pages one more may be open.
        var most = _target.PageHeight(Size) < Size ? MaxPages + 1 : MaxPages;
        while (Pages > most || gently && Pages == most && (_leaving >= 0 || CanMakeRoom(drawn)))
        {
            var told = _leaving < 0;
            if (told) TellToLeave(LeastUsed(drawn, out _));
            if (gently && (told || awaited) && Pages <= most + 1) break;
            GiveUp(_leaving);
            lost |= told || awaited;
        }
        return lost;
    }

    /// <summary>The last page is nearly full, and another shows next to nothing.</summary>
    bool CanMakeRoom(ReadOnlySpan<Batch> drawn)
    {
        if (_pages[_filling]!.Room(_target.PageHeight(Size)) > 0.25f) return false;
        LeastUsed(drawn, out var part);
        return part < 0.05f;
    }

    /// <param name="part">Of the frame, that is drawn from it.</param>
    int LeastUsed(ReadOnlySpan<Batch> drawn, out float part)
    {
        var quads = new int[_pages.Count];
        foreach (var batch in drawn)
            if (batch.Page < quads.Length) quads[batch.Page] += batch.Count;
        var least = Enumerable.Range(0, quads.Length).Where(page => page != _filling && _pages[page] != null)
            .MinBy(page => quads[page]);
        part = quads[least] / (float)Math.Max(1, quads.Sum());
        return least;
    }

    void TellToLeave(int index)
    {
        foreach (var slot in _pages[_leaving = index]!.Slots) slot.Leaving = true;
        Version = Interlocked.Increment(ref _versions);
    }

    public void Clear()
    {
        for (var page = 0; page < _pages.Count; page++) GiveUp(page);
        Open();
    }

    void GiveUp(int index)
    {
        if (_pages[index] is not { } page) return;
        foreach (var slot in page.Slots) slot.Alive = false;
        _pages[index] = null;
        _target.DropPage(index);
        if (_leaving == index) _leaving = -1;
        Pages--;
        Version = Interlocked.Increment(ref _versions);
    }

    Page Open()
    {
        if (!_pages.Contains(null)) _pages.Add(null);
        _filling = _pages.IndexOf(null);
        _target.MakePage(_filling, Size);
        var page = _pages[_filling] = new(Size);
        page.Place(Corner, Corner, Size, out _, out _);
        Pages++;
        Span<uint> white = stackalloc uint[16];
        white.Fill(uint.MaxValue);
        _target.Write(_filling, 0, 0, 4, 4, white);
        return page;
    }

    /// <summary>
    /// Keeps the upper edge of what is filled (the "skyline") and puts each picture where it lies lowest.
    /// </summary>
    sealed class Page(int size)
    {
        readonly List<(int X, int Y, int Width)> _line = [(0, 0, size)];

        public List<Slot> Slots { get; } = [];

        /// <summary>What is left of it when it is filled so high, as a part of that.</summary>
        public float Room(int limit)
        {
            var room = 0f;
            foreach (var (_, y, width) in _line) room += Math.Max(0f, limit - y) * width;
            return room / size / limit;
        }

        /// <param name="limit">How high the page may be filled.</param>
        public bool Place(int width, int height, int limit, out int x, out int y)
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
                if (top + height > limit || top >= y) continue;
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
