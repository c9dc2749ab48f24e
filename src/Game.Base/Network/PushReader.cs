using System.Text;

namespace Game.Network;

/// <summary>Finds greetings and payloads in the server's text, however the reads cut or join them.</summary>
public sealed class PushReader
{
    /// <summary>Characters that may wait for their end.</summary>
    public const int Longest = 8 << 20;

    readonly StringBuilder _text = new();

    /// <summary>
    /// The greeting itself, or the cipher texts of payloads, in order. Heartbeats and garbage are dropped.
    /// </summary>
    /// <exception cref="FormatException">A payload has no end.</exception>
    public List<string> Take(string read)
    {
        var found = new List<string>();
        _text.Append(read);
        // A long payload comes in many reads; only the one with its end is worth a look.
        if (_text.Length > read.Length + PushFormat.PayloadEnd.Length && !Ends(read.Length)) return Keep(found);
        var text = _text.ToString();
        var at = 0;
        while (at < text.Length)
        {
            var start = text.IndexOf(PushFormat.PayloadStart, at, StringComparison.Ordinal);
            var line = text.IndexOf('\n', at);
            if (line >= 0 && (start < 0 || line < start))
            {
                if (text.AsSpan(at, line - at).Trim('\0').SequenceEqual(PushFormat.Greeting))
                    found.Add(PushFormat.Greeting);
                at = line + 1;
                continue;
            }
            if (start < 0) break;
            var body = start + PushFormat.PayloadStart.Length;
            var end = text.IndexOf(PushFormat.PayloadEnd, body, StringComparison.Ordinal);
            var next = text.IndexOf(PushFormat.PayloadStart, body, StringComparison.Ordinal);
            if (next >= 0 && (end < 0 || next < end))
            {
                // The one before it was cut off.
                at = next;
                continue;
            }
            if (end < 0)
            {
                at = start;
                break;
            }
            found.Add(text[body..end]);
            at = end + PushFormat.PayloadEnd.Length;
        }
        _text.Remove(0, at);
        return Keep(found);
    }

    bool Ends(int read)
    {
        var tail = _text.ToString(Math.Max(0, _text.Length - read - PushFormat.PayloadEnd.Length),
            Math.Min(_text.Length, read + PushFormat.PayloadEnd.Length));
        return tail.Contains('\n') || tail.Contains(PushFormat.PayloadEnd, StringComparison.Ordinal);
    }

    List<string> Keep(List<string> found) =>
        _text.Length <= Longest ? found
            : throw new FormatException($"A push has no end after {_text.Length} characters.");
}
