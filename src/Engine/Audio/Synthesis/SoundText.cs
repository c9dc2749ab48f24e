using System.Globalization;

namespace Engine.Audio.Synthesis;

/// <summary>
/// The common form of sound files: lines of words, indented ones belonging to the last that wasn't; "# " begins a
/// comment.
/// </summary>
static class SoundText
{
    public static IEnumerable<(int Line, Queue<string> Words, bool Inner)> Lines(string text)
    {
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var comment = raw.StartsWith('#') ? 0 : raw.IndexOf(" # ", StringComparison.Ordinal);
            var line = comment >= 0 ? raw[..comment] : raw;
            var words = new Queue<string>(line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
            if (words.Count > 0) yield return (number, words, char.IsWhiteSpace(line[0]));
        }
    }

    public static float Number(Queue<string> words) =>
        words.Dequeue() is var word && float.TryParse(word, CultureInfo.InvariantCulture, out var value)
            && float.IsFinite(value)
            ? value : throw new FormatException($"'{word}' is no number");
}
