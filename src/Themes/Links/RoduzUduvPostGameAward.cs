namespace Themes.Links;

/// <summary>A level-up candy raises the held candies beside, above and below it, on a grid of three by three.</summary>
public sealed class RoduzUduvPostGameAward : LinkPostGameAward
{
    public const int LevelUp = -2;
    const int Rows = 3;

    RandomStrip<int>? levelUpStack;

    /// <summary>By new level-up candy: the cells that it has raised, and their new values.</summary>
    public Dictionary<string, Dictionary<string, double>> StackAward { get; set; } = [];

    public void SetLevelUpStack(RandomStrip<int>? stack) => levelUpStack = stack;

    public override void DealData()
    {
        StackAward.Clear();
        foreach (var key in ns.Where(key => its[key].i == LevelUp))
        {
            var cell = Number(key);
            DealDataByStack(cell - Rows, key);
            DealDataByStack(cell + Rows, key);
            if (cell % Rows > 0) DealDataByStack(cell - 1, key);
            if (cell % Rows < Rows - 1) DealDataByStack(cell + 1, key);
        }
    }

    void DealDataByStack(int reelIndex, string r)
    {
        if (!its.TryGetValue(Key(reelIndex), out var cell) || cell.i > 0) return;
        cell.rs.Add(r);
        if (levelUpStack == null) return;
        StackAward.TryAdd(r, []);
        StackAward[r][Key(reelIndex)] = cell.v += levelUpStack.GetAndCreateOne();
    }
}
