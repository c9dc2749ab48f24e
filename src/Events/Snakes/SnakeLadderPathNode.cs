/*
 * Joins two sites; direction alone decides the kind: 34 to 12 is a snake.
 */
namespace Events.Snakes;

/// <summary>A snake or a ladder.</summary>
public sealed record SnakeLadderPathNode(int begin, int end)
{
    public const int MostSites = 180;

    public bool IsSnake => end < begin;
    public bool IsValid => begin is >= 1 and <= MostSites && end is >= 1 and <= MostSites;
}
