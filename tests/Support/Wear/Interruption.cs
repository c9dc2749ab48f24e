namespace Support.Wear;

/// <summary>A dialog that has met the player.</summary>
/// <param name="Unasked">It has come by itself, not by his tap in the one before.</param>
/// <param name="Sells">It names a price, or is the notice of a sale.</param>
/// <param name="BreaksIn">It came in the middle of free spins, a bonus or a feature.</param>
public sealed record Interruption(string Name, bool Unasked, bool Sells, bool BreaksIn)
{
    public override string ToString() => (Unasked ? "" : "+") + Name + (Sells ? "$" : "") + (BreaksIn ? "!" : "");
}
