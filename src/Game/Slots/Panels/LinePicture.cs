using System.Numerics;
using Engine.Graphics;

namespace Game.Slots.Panels;

/// <summary>A pay line as a small grid with its cells lit.</summary>
public sealed class LinePicture : Graphic
{
    public LinePicture() => Touch = false;

    /// <summary>The row on each reel, 0 the lowest.</summary>
    public IReadOnlyList<int> Way { get; set; } = [];

    public int Rows { get; set; } = 3;
    [Set] public Colour Lit { get; set; } = new(0xFFD752);

    /// <summary>Also lays a ribbon through its cells, where a <see cref="MeshPanel"/> lies on it.</summary>
    public void Show(IReadOnlyList<int> way, int rows)
    {
        (Way, Rows) = (way, rows);
        var cell = Node.Size / new Vector2(way.Count, rows);
        var points = way.Select((row, reel) => Node.Corner + cell * new Vector2(reel + 0.5f, row + 0.5f));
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
                painter.Fill(new(area.Left + reel * width, area.Bottom + row * height, width - gap, height - gap), Way[reel] == row ? Lit : Colour);
    }
}
