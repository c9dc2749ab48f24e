using System.Numerics;

namespace Events.Snakes;

/// <summary>Where the sites lie, and the snakes and ladders drawn between them.</summary>
public static class CreateSnakeLadderMapData
{
    public const float Column = 76, Row = 80;

    /// <summary>From the middle of the board's lower edge; the rows run to and fro.</summary>
    public static Vector2 Place(int site)
    {
        var (row, place) = Math.DivRem(Math.Max(0, site - 1), 10);
        return new(((row % 2 == 0 ? place : 9 - place) - 4.5f) * Column, (row + 0.5f) * Row);
    }

    /// <summary>By the columns and rows that it covers, as in "Ladder_1x3" and "Snake_3x2_Left".</summary>
    public static string GetSnakeLadderPathTypeByBeginAndEnd(SnakeLadderPathNode path)
    {
        var way = Place(path.end) - Place(path.begin);
        var kind = path.IsSnake ? "Snake" : "Ladder";
        return $"{kind}_{(int)MathF.Abs(way.X / Column) + 1}x{(int)MathF.Abs(way.Y / Row) + 1}"
            + (way.X == 0 ? "" : way.X > 0 ? "_Right" : "_Left");
    }

    /// <summary>It is drawn straight down from its first site, and then turned towards the other.</summary>
    public static Node Draw(SnakeLadderPathNode path)
    {
        var way = Place(path.end) - Place(path.begin);
        var graphic = path.IsSnake ? Snake(way.Length(), path.begin) : Ladder(way.Length());
        graphic.Name = GetSnakeLadderPathTypeByBeginAndEnd(path);
        graphic.Rotation = float.RadiansToDegrees(MathF.Atan2(way.X, -way.Y));
        return graphic;
    }

    static Node Ladder(float length)
    {
        var ladder = Templates.Load("SnakesLadder")!;
        foreach (var road in ladder.GetAllBelow<Road>())
            road.Points = [road.Points[0], road.Points[1] + new Vector2(0, length)];
        return ladder;
    }

    static Node Snake(float length, int site)
    {
        var snake = Templates.Load($"SnakesSnake{site % 3 + 1}")!;
        var count = (int)(length / 9);
        var bends = MathF.Max(2, MathF.Round(length / 55));
        var spine = Enumerable.Range(0, count + 1).Select(i => (float)i / count)
            .Select(t => (At: new Vector2(14 * MathF.Sin(t * bends * MathF.PI) * MathF.Min(1, t * 5), t * length),
                Half: new Vector2(1.5f + 10 * MathF.Min(1, (1 - t) * 2.6f), 0))).ToList();
        Vector2[] outline =
            [.. spine.Select(static p => p.At + p.Half), .. spine.Select(static p => p.At - p.Half).Reverse()];
        foreach (var patch in snake.Find("Body")!.GetAllBelow<Patch>()) patch.Points = outline;
        snake.Get<Road>("Body/Spots")!.Points = [.. spine.Take(count * 5 / 6).Select(static p => p.At)];
        return snake;
    }
}
