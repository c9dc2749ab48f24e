namespace Support.Machines;

/// <summary>
/// A few paid spins of which the last brings something, and the stored progress that they start from.
/// </summary>
/// <param name="Title">What it brings.</param>
/// <param name="Spins">By their numbers, from which their chance follows.</param>
public sealed record Take(string Title, IReadOnlyDictionary<string, object> Stored, int[] Spins)
{
    /// <summary>What the player picks in it; the choices of a game come round in turn.</summary>
    public int Pick => Spins[^1] % 12;
}
