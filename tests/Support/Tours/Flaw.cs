namespace Support.Tours;

/// <summary>Something on a screen that no player should get to see.</summary>
/// <param name="Node">Its path within the screen.</param>
/// <param name="Detail">Such as the text; the same flaw with another detail counts once.</param>
public sealed record Flaw(string Screen, string Node, string What, string Detail = "")
{
    public override string ToString() =>
        $"{Screen}: {Node}{(Node == "" ? "" : ": ")}{What}{(Detail == "" ? "" : $" ({Detail})")}";
}
