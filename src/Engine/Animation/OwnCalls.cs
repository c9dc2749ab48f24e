namespace Engine.Animation;

/// <summary>The calls that a screen adds to its shared clips: "in 0.4 OnShown; out end OnGone text".</summary>
static class OwnCalls
{
    /// <param name="mistakes">Takes what can't be read; the rest is used.</param>
    public static List<ClipCall> Read(string text, List<string>? mistakes = null)
    {
        var calls = new List<ClipCall>();
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = new Queue<string>(part.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            try
            {
                if (words.Count is < 3 or > 4)
                    throw new FormatException("it takes a clip, a time or 'end', a method and perhaps one argument");
                var clip = words.Dequeue();
                calls.Add(ClipReader.Call(words, default) with { Clip = clip });
            }
            catch (FormatException e)
            {
                mistakes?.Add($"'{part}' is no call: {e.Message}");
            }
        }
        return calls;
    }
}
