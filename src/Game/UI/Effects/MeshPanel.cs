using System.Numerics;
using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>
/// Plain ribbons through points, each between two bands of shadow. They are meshed once, when a line is added.
/// </summary>
public sealed class MeshPanel : Graphic
{
    /// <param name="points">In the node's own space.</param>
    public sealed record Line(List<Vector2> points, Colour MainColor, Colour ShodowColor);

    /// <summary>Of a ribbon, and of both its bands together.</summary>
    public float Width = 5, shadoWidth = 5;

    public bool shadowOn = true;

    /// <summary>A shadow is its line's colour at half strength.</summary>
    public bool halfOfBase = true;

    readonly List<(Vector2 A, Vector2 B, Vector2 C, Vector2 D, uint Colour)> _quads = [];
    bool isDirty = true;

    public MeshPanel() => Touch = false;

    public List<Line> Lines { get; } = [];

    public void AddLine(List<Vector2> line, Colour MainColor, Colour ShodowColor)
    {
        Lines.Add(new(line, MainColor, ShodowColor));
        isDirty = true;
    }

    public void CreateMesh()
    {
        if (Lines.Count == 0 || !isDirty) return;
        _quads.Clear();
        foreach (var line in Lines) drawLine(line);
        isDirty = false;
    }

    protected override void Draw(Painter painter)
    {
        CreateMesh();
        foreach (var (a, b, c, d, colour) in _quads) painter.Quad(a, b, c, d, colour, colour, colour, colour);
    }

    void drawLine(Line line)
    {
        var main = line.MainColor;
        var shadow = halfOfBase ? new Colour(main.R / 2, main.G / 2, main.B / 2, 0.5f) : line.ShodowColor;
        float inner = Width / 2, outer = (Width + shadoWidth) / 2;
        if (shadowOn)
        {
            Band(line.points, inner, outer, shadow);
            Band(line.points, -outer, -inner, shadow);
        }
        Band(line.points, -inner, inner, main);
    }

    /// <summary>Between two distances to the left of the way; at a bend a further quad fills the gap.</summary>
    void Band(List<Vector2> way, float from, float to, Colour colour)
    {
        Vector2? before = null;
        for (var i = 1; i < way.Count; i++)
        {
            var (p, q) = (way[i - 1], way[i]);
            if (p == q) continue;
            var side = Vector2.Normalize(new(p.Y - q.Y, q.X - p.X));
            if (before is { } last) _quads.Add((p + last * to, p + side * to, p + side * from, p + last * from,
                colour.Packed));
            _quads.Add((p + side * to, q + side * to, q + side * from, p + side * from, colour.Packed));
            before = side;
        }
    }
}
