namespace Support.Sounds;

/// <summary>How well sounds go with the tune that they are heard over.</summary>
public static class ForeignNotes
{
    /// <summary>The part of what is heard on a machine that may be foreign to its tunes.</summary>
    public const double Most = 0.08;

    /// <summary>The part of a sound's notes that the tune hardly has; nothing where it has none, as a drum.</summary>
    /// <param name="step">Semitones that the sound moves before.</param>
    /// <param name="tune">How much of it lies on each of the twelve notes, as the sound does.</param>
    public static double? In(double[] sound, double[] tune, int step = 0)
    {
        var (all, least) = (sound.Sum(), tune.Sum() * 0.012);
        return all == 0 ? null
            : sound.Where((_, note) => tune[(note + step + 12) % 12] < least).Sum() / all;
    }
}
