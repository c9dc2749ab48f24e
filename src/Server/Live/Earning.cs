namespace Server.Live;

/// <summary>How paid spins earn an event's balls, dice or keys.</summary>
public sealed class Earning
{
    /// <summary>
    /// Spins for one, at the usual bet of the player's level. See <see cref="Bets.Weight"/> for others.
    /// </summary>
    public double Spins = 10;

    /// <summary>What a round begins with.</summary>
    public int Start;

    /// <summary>Spins fill the score up to this; awards may go beyond.</summary>
    public int Most = 26;

    /// <summary>A buff that doubles the pace.</summary>
    public string Booster = "";

    /// <summary>The score after a spin, in thousandths: clients keep it in single precision.</summary>
    public double After(Call call, Spin spin, double score)
    {
        if (spin.Cost == 0 || score >= Most) return score;
        var pace = Bets.Weight(call, spin.Cost) * (Buffs.Runs(call, Booster) ? 2 : 1);
        return Math.Min(Most, Math.Round(score + Math.Ceiling(1000 * pace / Spins) / 1000, 3));
    }
}
