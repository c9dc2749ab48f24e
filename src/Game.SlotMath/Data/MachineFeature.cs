namespace Game.Slots.Data;

/// <summary>
/// Something of a machine's own that players look forward to. The tools tell how often it comes and what it brings, and
/// the test of all machines plays it in the machine's scene.
/// </summary>
/// <param name="Name">In plain small words: "fixed wilds".</param>
/// <param name="Came">Asked after every spin, free ones too, when its result stands and its bonus game is
/// played.</param>
/// <param name="Rare">Like a top jackpot: no fault if a test never meets it.</param>
public readonly record struct MachineFeature(string Name, Func<bool> Came, bool Rare = false)
{
    // Every machine's; no class needs to name them.
    public const string FreeSpins = "free spins", Respins = "respins", Bonus = "bonus";

    public static string Jackpot(int level) => FormattableString.Invariant($"jackpot {level}");
}
