namespace Support.Wear;

/// <summary>A dialog that the player hasn't asked for.</summary>
/// <param name="Sells">It names a price, or is the notice of a sale.</param>
/// <param name="BreaksIn">It came in the middle of free spins, a bonus or a feature.</param>
public sealed record Interruption(string Name, bool Sells, bool BreaksIn)
{
    public override string ToString() => Name + (Sells ? "$" : "") + (BreaksIn ? "!" : "");
}
