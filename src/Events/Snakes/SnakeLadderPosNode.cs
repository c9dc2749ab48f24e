namespace Events.Snakes;

/// <summary>A numbered stone. Odd and even ones differ, and each level has its own colours.</summary>
public sealed class SnakeLadderPosNode : Component
{
    const int Palettes = 6;

    public static string PaletteOf(int level) => $"snakes{(level - 1) % Palettes + 1}";

    public void RefreshMapNode(int myIndex, int level, bool isLast)
    {
        Node.Name = $"PosNode_{myIndex}";
        Node.Write("Text", myIndex);
        var stone = Get<Image>()!;
        stone.Style = myIndex % 2 == 0 && !isLast ? "snakesStone" : "snakesTile";
        stone.Palette = isLast ? "starsGold" : PaletteOf(level);
    }
}
