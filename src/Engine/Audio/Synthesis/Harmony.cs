using System.Globalization;

namespace Engine.Audio.Synthesis;

/// <summary>Names of notes and chords. Notes are numbers: 60 is C4, the middle C, 69 the A of 440 Hz.</summary>
static class Harmony
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["m7b5"] = [0, 3, 6, 10],
        ["dim"] = [0, 3, 6, 9],
        ["9"] = [0, 4, 7, 10, 14], ["maj9"] = [0, 4, 7, 11, 14], ["m9"] = [0, 3, 7, 10, 14], ["add9"] = [0, 4, 7, 14],
        ["madd9"] = [0, 3, 7, 14], ["6/9"] = [0, 4, 7, 9, 14], ["13"] = [0, 4, 10, 14, 21],
        ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7], ["7sus4"] = [0, 5, 7, 10], ["aug"] = [0, 4, 8],
    };

    static readonly int[] Scale = [0, 2, 4, 5, 7, 9, 11];

    /// <summary>The pitch classes of a chord such as "F#m7" or "C/E", lowest first.</summary>
    public static int[] Chord(string name)
    {
        var slash = name.LastIndexOf('/');
        var bass = slash > 0 && slash + 1 < name.Length && name[slash + 1] is >= 'A' and <= 'G'
            ? name[(slash + 1)..] : null;
        if (bass != null) name = name[..slash];
        var root = Class(name, out var rest);
        if (!Kinds.TryGetValue(rest, out var steps)) throw new FormatException($"'{name}' is no chord");
        var notes = steps.Select(s => root + s).ToList();
        if (bass != null)
        {
            var low = Class(bass, out _);
            notes.RemoveAll(n => (n - low) % 12 == 0);
            notes.Insert(0, low);
        }
        return [.. notes];
    }

    /// <summary>A note such as "C4", "Eb5" or "F#3".</summary>
    public static int Note(string name)
    {
        var note = Class(name, out var octave);
        return int.TryParse(octave, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            && number is >= -1 and <= 9
            ? note + 12 * (number + 1) : throw new FormatException($"'{name}' is no note");
    }

    /// <summary>
    /// Semitones from C major, −5 to 6, to a key such as "Eb" or "Cm", which have the same notes.
    /// </summary>
    public static int Key(string name)
    {
        var note = Class(name, out var kind);
        if (kind is not ("" or "m")) throw new FormatException($"'{name}' is no key");
        return Nearest(note + (kind == "m" ? 3 : 0));
    }

    /// <summary>
    /// Semitones that a note in C major falls in C minor. The seventh stays: it leads back to the first note in tunes
    /// that sound minor throughout.
    /// </summary>
    public static int Falls(int note) => note % 12 is 4 or 9 ? 1 : 0;

    /// <summary>The shorter way to the same note: up to 6 semitones up, or 5 down.</summary>
    public static int Nearest(int semitones) => ((semitones + 5) % 12 + 12) % 12 - 5;

    /// <summary>So many notes up the scale of C; one between two of its notes stays between two.</summary>
    public static float Raise(float note, int steps)
    {
        var octave = (int)MathF.Floor(note / 12);
        var place = Array.FindLastIndex(Scale, degree => degree <= note - 12 * octave);
        var (octaves, to) = Math.DivRem(place + steps, Scale.Length);
        return note + Scale[to] - Scale[place] + 12 * octaves;
    }

    public static bool IsNote(string word) =>
        word.Length is 2 or 3 && word[0] is >= 'A' and <= 'G' && char.IsAsciiDigit(word[^1]);

    static int Class(string name, out string rest)
    {
        var at = name.Length == 0 ? -1 : "C D EF G A B".IndexOf(name[0]);
        if (at < 0) throw new FormatException($"'{name}' does not begin with a note");
        var sharp = name.Length > 1 && name[1] == '#' ? 1 : name.Length > 1 && name[1] == 'b' ? -1 : 0;
        rest = name[(sharp == 0 ? 1 : 2)..];
        return at + sharp;
    }

    /// <summary>
    /// The notes of a chord, each in the octave nearest to a centre: chords that follow each other then move little.
    /// Of four and more the lowest is left to the bass, where it rubs against nothing.
    /// </summary>
    public static IEnumerable<int> Around(int[] chord, float centre) =>
        chord.Skip(chord.Length > 3 ? 1 : 0).Select(note => note + 12 * (int)MathF.Round((centre - note) / 12))
            .Distinct();

    /// <summary>
    /// Counts up through a chord from its lowest note, found at or just below the centre: 1 is that note. Ninths are
    /// left out.
    /// </summary>
    public static int Count(int[] chord, int number, float centre)
    {
        var root = chord[0] + 12 * (int)MathF.Floor((centre - chord[0]) / 12);
        var steps = chord.Where(n => n - chord[0] < 12).Select(n => ((n - chord[0]) % 12 + 12) % 12).Distinct().Order()
            .ToArray();
        return root + steps[(number - 1) % steps.Length] + 12 * ((number - 1) / steps.Length);
    }
}
