using System.Numerics;

namespace Server.Events.Snakes;

/// <summary>Deals a level's board: ten sites to a row, to and fro.</summary>
public static class SnakesBoard
{
    public const string NormalBox = "NormalBox", HighBox = "HighBox", LimitBox = "LimitBox",
        Plane = "SnakeLadderGameEnd";

    /// <summary>
    /// No site has two things, and the first and last have none. Snakes and ladders keep clear of each other and of
    /// the boxes, and each kind is spread over the whole height.
    /// </summary>
    public static List<Spot> Deal(Random random, SnakesRules.Level level)
    {
        List<Spot> map = [];
        for (var i = 0; i < level.Ladders; i++) Place(i, level.Ladders, pos => Path(pos, up: true));
        for (var i = 0; i < level.Snakes; i++) Place(i, level.Snakes, pos => Path(pos, up: false));
        if (level.Planes > 0) Place(3, 5, static pos => new() { Pos = pos, Box = Plane });
        Place(1, 2, static pos => new() { Pos = pos, Box = LimitBox });
        for (var i = 0; i < level.HighBoxes; i++)
            Place(i, level.HighBoxes, static pos => new() { Pos = pos, Box = HighBox });
        for (var i = 0; i < level.Boxes; i++) Place(i, level.Boxes, static pos => new() { Pos = pos, Box = NormalBox });
        return map;

        Spot Path(int pos, bool up)
        {
            var (from, rows) = (Where(pos), random.Next(1, level.Sites > 50 ? 4 : 3));
            var (column, row) = ((int)from.X + random.Next(-2, 3), (int)from.Y + (up ? rows : -rows));
            return new() { Pos = pos,
                End = column is < 0 or > 9 || row < 0 ? -1 : row * 10 + 1 + (row % 2 == 0 ? column : 9 - column) };
        }

        // In its own band of the board if there is room, else anywhere.
        void Place(int band, int bands, Func<int, Spot> make)
        {
            for (var tries = 0; tries < 400; tries++)
            {
                var spot = make(tries < 60
                    ? 1 + (int)((band + random.NextDouble()) * level.Sites / bands) : random.Next(level.Sites));
                if (!Inside(spot.Pos) || spot.Box == "" && (!Inside(spot.End) || Math.Abs(spot.End - spot.Pos) < 6))
                    continue;
                if (map.Exists(other => Near(spot, other)) || spot.Box == "" && LeadsBack(spot)) continue;
                map.Add(spot);
                return;
            }
        }

        bool Inside(int site) => site > 1 && site < level.Sites;

        // Super dice roll nothing but sixes, and would run in a circle to the last of them.
        bool LeadsBack(Spot added)
        {
            var site = added.End;
            while (site < level.Sites && site != added.Pos)
            {
                site += 6;
                site = map.Find(path => path.Pos == site && path.End > 0)?.End ?? site;
            }
            return site == added.Pos;
        }
    }

    private static bool Near(Spot one, Spot other) =>
        Points(one).Any(a => Points(other).Any(b => Vector2.Distance(a, b) < 0.6f));

    private static IEnumerable<Vector2> Points(Spot spot) => spot.End == 0 ? [Where(spot.Pos)]
        : Enumerable.Range(0, 9).Select(i => Vector2.Lerp(Where(spot.Pos), Where(spot.End), i / 8f));

    private static Vector2 Where(int site)
    {
        var (row, place) = Math.DivRem(site - 1, 10);
        return new(row % 2 == 0 ? place : 9 - place, row);
    }
}
