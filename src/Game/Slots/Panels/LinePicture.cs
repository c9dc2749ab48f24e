using System.Numerics;
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>A pay line as a small grid with its cells lit.</summary>
public sealed class LinePicture : Graphic
{
    public LinePicture() => Touch = false;

    /// <summary>The row on each reel, 0 the lowest.</summary>
    public IReadOnlyList<int> Way { get; set; } = [];

    public int Rows { get; set; } = 3;
    [Set] public Colour Lit { get; set; } = new(0xFFD752);

    /// <summary>The column of each cell, where that isn't its place on the way.</summary>
    int[]? _columns;

    /// <param name="lowest">The machine's row that is the lowest of the picture.</param>
    public void Show(PayLine line, int rows, int lowest)
    {
        var places = Enumerable.Range(0, line.GetSize());
        _columns = [.. places.Select(line.ColumnAt)];
        Show([.. places.Select(place => line.RowNumberAt(place) - lowest)], rows);
    }

    /// <summary>Also lays a ribbon through its cells, where a <see cref="MeshPanel"/> lies on it.</summary>
    public void Show(IReadOnlyList<int> way, int rows)
    {
        (Way, Rows) = (way, rows);
        var cell = Node.Size / new Vector2(way.Count, rows);
        var points = way.Select((row, reel) => Node.Corner + cell * new Vector2(ColumnAt(reel) + 0.5f, row + 0.5f));
        Node.GetBelow<MeshPanel>()?.AddLine([.. points], Colour.White, Colour.Black.WithAlpha(0.6f));
    }

    protected override void Draw(Painter painter)
    {
        if (Way.Count == 0) return;
        const float gap = 2;
        var area = Area;
        float width = (area.Width + gap) / Way.Count, height = (area.Height + gap) / Rows;
        for (var reel = 0; reel < Way.Count; reel++)
            for (var row = 0; row < Rows; row++)
                painter.Fill(new(area.Left + reel * width, area.Bottom + row * height, width - gap, height - gap),
                    Passes(reel, row) ? Lit : Colour);
    }

    int ColumnAt(int place) => _columns?[place] ?? place;

    bool Passes(int reel, int row)
    {
        for (var place = 0; place < Way.Count; place++)
            if (ColumnAt(place) == reel && Way[place] == row) return true;
        return false;
    }
}
