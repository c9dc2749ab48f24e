namespace Support.Wear;

/// <summary>How somebody plays, day after day.</summary>
/// <param name="Visits">In a day, five hours apart.</param>
/// <param name="Minutes">At the machines, on each visit.</param>
/// <param name="Buys">The package that he buys every third day and when his coins run low; empty for none.</param>
public sealed record Habit(string Name, int Visits, int Minutes, string Buys = "")
{
    public static IReadOnlyList<Habit> All { get; } =
        [new("casual", 1, 10), new("regular", 3, 20), new("buyer", 3, 20, "Shop_9_99")];
}
