using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>
/// Parts a frame into what has stood still for a while and what is drawn over that. A target keeps the first as a
/// picture of its own, and begins each frame with it: so it fills far fewer pixels.
/// </summary>
/// <remarks>
/// The view is divided into tiles. Of each, the picture holds the first quads that touch it, up to the lowest that has
/// changed lately; the others are drawn in every frame. A quad that crosses both kinds of tiles is cut.
/// </remarks>
public sealed class Backdrop
{
    /// <summary>Of tiles, whatever the view's size.</summary>
    const int Rows = 23;

    /// <summary>Frames after which a tile may keep more. Each has its turn at another of them.</summary>
    const int Turn = 16;

    struct Tile
    {
        public Area Area;

        /// <summary>One number for each quad that touches it, in drawing order, and how many they were.</summary>
        public ulong[] Quads;
        public int Count;

        /// <summary>So many of this frame's quads are those of the last one.</summary>
        public int Same;

        /// <summary>The fewest since its last turn.</summary>
        public int Least;

        /// <summary>So many the picture holds.</summary>
        public int Kept;

        /// <summary>The picture must be drawn anew there.</summary>
        public bool Stale;
    }

    readonly Dictionary<int, uint> _pages = [];
    Tile[] _tiles = [];
    int _wide, _high, _frame;
    Vector2 _size, _view, _tile;

    /// <summary>The tiles that each quad touches, one quad after another, and where each quad's end.</summary>
    ushort[] _touched = new ushort[4096];
    int[] _ends = new int[1024];

    /// <summary>To be drawn into the kept picture, over what it shows.</summary>
    public QuadList Fresh { get; } = new();

    /// <summary>To be drawn over the kept picture, into the frame.</summary>
    public QuadList Moving { get; } = new();

    /// <summary>A page is filled anew: the same quads show something else from now on.</summary>
    public void Renew(int page) => _pages[page] = _pages.GetValueOrDefault(page) + 1;

    void StartOver(Vector2 size, Vector2 view)
    {
        // Cuts lie between pixels.
        var pixels = MathF.Ceiling(view.Y / Rows);
        (_size, _view, _tile) = (size, view, new Vector2(pixels) * size / view);
        (_wide, _high) = ((int)MathF.Ceiling(view.X / pixels), (int)MathF.Ceiling(view.Y / pixels));
        _tiles = new Tile[_wide * _high];
        for (var i = 0; i < _tiles.Length; i++)
            _tiles[i] = new()
            {
                Area = new(new Vector2(i % _wide, i / _wide) * _tile - size / 2, _tile), Quads = new ulong[16],
                Least = int.MaxValue,
            };
    }

    /// <inheritdoc cref="IDrawTarget.Draw"/>
    /// <param name="view">In device pixels. With another size it begins anew, with an empty, black picture.</param>
    public void Part(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size, Vector2 view)
    {
        Fresh.Clear();
        Moving.Clear();
        if (size != _size || view != _view) StartOver(size, view);
        Compare(vertices, batches);
        _frame++;
        for (var i = 0; i < _tiles.Length; i++) Settle(ref _tiles[i], (_frame + i) % Turn == 0);
        Share(vertices, batches);
    }

    void Compare(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches)
    {
        foreach (ref var tile in _tiles.AsSpan()) (tile.Same, tile.Count) = (0, 0);
        if (_ends.Length < vertices.Length / 4) _ends = new int[vertices.Length / 2];
        var end = 0;
        foreach (var batch in batches)
        {
            var page = _pages.GetValueOrDefault(batch.Page) << 8 | (uint)batch.Page;
            for (var quad = batch.First; quad < batch.First + batch.Count; quad++)
            {
                var corners = vertices.Slice(quad * 4, 4);
                var from = end;
                Touch(corners, ref end);
                _ends[quad] = end;
                if (from == end) continue;
                var number = Number(corners, page);
                for (; from < end; from++)
                {
                    ref var tile = ref _tiles[_touched[from]];
                    var at = tile.Count++;
                    if (at == tile.Quads.Length) Array.Resize(ref tile.Quads, at * 2);
                    // What lies behind the last frame's end is never compared: there it was zero or is older.
                    if (tile.Same == at && tile.Quads[at] == number) tile.Same++;
                    tile.Quads[at] = number;
                }
            }
        }
    }

    static ulong Number(ReadOnlySpan<Vertex> corners, uint page)
    {
        ulong a = page + 1, b = 0;
        var words = MemoryMarshal.Cast<Vertex, ulong>(corners);
        for (var i = 0; i < words.Length; i += 2)
        {
            a = BitOperations.RotateLeft((a ^ words[i]) * 0x9E3779B97F4A7C15, 29);
            b = BitOperations.RotateLeft((b ^ words[i + 1]) * 0xC2B2AE3D27D4EB4F, 31);
        }
        return a ^ b * 0x165667B19E3779F9;
    }

    /// <summary>Notes the tiles that a quad touches, row by row.</summary>
    void Touch(ReadOnlySpan<Vertex> corners, ref int end)
    {
        Vector2 a = corners[0].Position, b = corners[1].Position, c = corners[2].Position, d = corners[3].Position;
        Vector2 low = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)) + _size / 2) / _tile,
            high = (Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) + _size / 2) / _tile;
        if (!(high.X > 0 && high.Y > 0 && low.X < _wide && low.Y < _high)) return;
        int left = Math.Max(0, (int)low.X), right = Math.Min(_wide, (int)MathF.Ceiling(high.X)),
            bottom = Math.Max(0, (int)low.Y), top = Math.Min(_high, (int)MathF.Ceiling(high.Y));
        var most = (right - left) * (top - bottom);
        if (end + most > _touched.Length) Array.Resize(ref _touched, (end + most) * 2);
        var upright = a.X == b.X && c.X == d.X || a.X == d.X && b.X == c.X;
        for (var y = bottom; y < top; y++)
        {
            // Rays and what turns leave most of the box around them free.
            if (!upright) (left, right) = Reach(corners, y);
            for (var x = left; x < right; x++) _touched[end++] = (ushort)(y * _wide + x);
        }
    }

    /// <summary>The first tile of a row that a quad touches, and the one after the last.</summary>
    (int From, int To) Reach(ReadOnlySpan<Vertex> corners, int row)
    {
        float low = float.MaxValue, high = float.MinValue;
        for (var i = 0; i < 4; i++)
        {
            Vector2 a = (corners[i].Position + _size / 2) / _tile,
                b = (corners[(i + 1) % 4].Position + _size / 2) / _tile;
            if (a.Y > b.Y) (a, b) = (b, a);
            if (a.Y > row + 1 || b.Y < row) continue;
            var slope = b.Y > a.Y ? (b.X - a.X) / (b.Y - a.Y) : 0;
            float from = a.Y < row ? a.X + (row - a.Y) * slope : a.X,
                to = b.Y > row + 1 ? a.X + (row + 1 - a.Y) * slope : b.X;
            (low, high) = (MathF.Min(low, MathF.Min(from, to)), MathF.Max(high, MathF.Max(from, to)));
        }
        return (Math.Clamp((int)low, 0, _wide), Math.Clamp((int)MathF.Ceiling(high), 0, _wide));
    }

    static void Settle(ref Tile tile, bool turn)
    {
        tile.Least = Math.Min(tile.Least, tile.Same);
        var keeps = turn ? tile.Least : Math.Min(tile.Kept, tile.Same);
        if (turn) tile.Least = int.MaxValue;
        (tile.Stale, tile.Kept, tile.Count) = (keeps != tile.Kept, keeps, 0);
    }

    /// <summary>Gives each quad, or its parts, to the lists where they belong.</summary>
    void Share(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches)
    {
        foreach (ref var tile in _tiles.AsSpan())
            if (tile.Stale) Blacken(tile.Area, batches.IsEmpty ? 0 : batches[0].Page);
        var from = 0;
        foreach (var batch in batches)
            for (var quad = batch.First; quad < batch.First + batch.Count; quad++)
            {
                var (end, moving, fresh) = (_ends[quad], 0, 0);
                for (var i = from; i < end; i++)
                {
                    ref var tile = ref _tiles[_touched[i]];
                    if (tile.Count++ >= tile.Kept) moving++;
                    else if (tile.Stale) fresh++;
                }
                var corners = vertices.Slice(quad * 4, 4);
                if (moving == end - from && moving > 0) Moving.Add(batch.Page, corners);
                else if (moving > 0) AddParts(Moving, batch.Page, corners, from, end, moving: true);
                if (fresh > 0) AddParts(Fresh, batch.Page, corners, from, end, moving: false);
                from = end;
            }
    }

    void AddParts(QuadList list, int page, ReadOnlySpan<Vertex> corners, int from, int end, bool moving)
    {
        // Neighbours in a row are cut as one.
        var (run, last) = (default(Area), -1);
        for (; from < end; from++)
        {
            var index = _touched[from];
            ref var tile = ref _tiles[index];
            var lies = tile.Count > tile.Kept;
            if (moving ? !lies : lies || !tile.Stale) continue;
            if (index == last + 1 && tile.Area.Bottom == run.Bottom)
                run = run with { Width = tile.Area.Right - run.Left };
            else
            {
                if (last >= 0) list.Add(page, corners, run);
                run = tile.Area;
            }
            last = index;
        }
        if (last >= 0) list.Add(page, corners, run);
    }

    /// <summary>Whatever the page holds there: everything counts as inside of the distance field.</summary>
    void Blacken(in Area area, int page)
    {
        var corner = new Vertex { Colour = 0xFF000000, Effect = Effects.Field, Edge = -2, Sharp = 1 };
        Fresh.Add(page, [
            corner with { Position = new(area.Left, area.Top) }, corner with { Position = new(area.Right, area.Top) },
            corner with { Position = new(area.Right, area.Bottom) }, corner with { Position = area.Corner },
        ]);
    }
}
