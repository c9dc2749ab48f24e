/*
 * Reads the text of one clip file into a ClipSet, line by line. A line that begins at the margin
 * goes to Head, which takes a directive or opens clips; an indented one goes to Call or Track,
 * which add to the clips in _open, so the order of lines matters. A line that can't be read
 * becomes a Problem with its place, and reading goes on with the next. References between clips
 * are checked when all lines are read.
 */
using System.Globalization;
using Engine.Graphics;
using Engine.Screens;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>Reads a file of clips. The form is described in docs/motion.md.</summary>
sealed class ClipReader(string file, ClipSet set, Func<string, ClipSet?> find, List<Problem> problems)
{
    /// <summary>
    /// The names in files come from the enum: EaseInOutSine loses "Ease" and becomes "in-out-sine",
    /// EaseInQuad becomes "in-quad". "InOut" has to be replaced before "In" and "Out", or it would
    /// be taken apart.
    /// </summary>
    static readonly Dictionary<string, ActionCurve> Curves = Enum.GetNames<ActionCurve>()
        .Where(n => n.StartsWith("Ease", StringComparison.Ordinal))
        .ToDictionary(n => n[4..].Replace("InOut", "in-out-").Replace("In", "in-").Replace("Out", "out-")
            .ToLowerInvariant(), Enum.Parse<ActionCurve>);

    /// <summary>
    /// The clips that the last head opened. Indented lines go to all of them.
    /// </summary>
    readonly List<Clip> _open = [];
    /// <summary>
    /// Counts from 1. After the last line it stays there, so the checks at the end of Read report
    /// that line.
    /// </summary>
    int _line;

    static ClipReader() => Curves["linear"] = ActionCurve.Linear;

    public void Read(string text)
    {
        foreach (var raw in text.Split('\n'))
        {
            _line++;
            // Only a "#" with a blank behind it starts a comment, so a value such as "#ff0000"
            // survives. The cut comes before quotes are looked at and works inside them too.
            var comment = raw.IndexOf("# ", StringComparison.Ordinal);
            var line = (comment >= 0 ? raw[..comment] : raw.TrimEnd() is "#" ? "" : raw).TrimEnd();
            if (line.Length == 0) continue;
            var words = new Queue<string>(Split(line));
            try
            {
                if (!char.IsWhiteSpace(line[0])) Head(words);
                else if (_open.Count == 0) throw new FormatException("a line of a clip, but no clip before it");
                else if (IsTime(words.Peek())) Call(words);
                else Track(words);
            }
            catch (Exception e) when (e is FormatException or InvalidOperationException)
            {
                // An InvalidOperationException comes from taking a word off an empty queue, which
                // is how the methods below notice a missing word.
                Complain(e is FormatException ? e.Message : "the line ends too early");
            }
        }
        // This waits until the end because a clip may go on to one that is written further down. A
        // clip with a missing follower is reported but stays in the set.
        foreach (var clip in set.All)
            if (clip.Next != "" && set.Find(clip.Next) == null)
                Complain($"'{clip.Name}' goes on to '{clip.Next}', which isn't there");
        if (set.Entry != "" && set.Find(set.Entry) == null) Complain($"the entry '{set.Entry}' isn't there");
    }

    void Complain(string text) => problems.Add(new(new(file, _line), text));

    Spot Here => new(file, _line);

    static IEnumerable<string> Split(string line)
    {
        // Names with blanks stand in quotes.
        var parts = line.Split('"');
        // Pieces with odd numbers lay between quotes and stay whole: "Big Title" alpha 0:0 gives
        // the three words Big Title, alpha and 0:0.
        for (var i = 0; i < parts.Length; i++)
            if (i % 2 == 1) yield return parts[i];
            else
                foreach (var word in parts[i].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
                    yield return word;
    }

    void Head(Queue<string> words)
    {
        switch (words.Peek())
        {
            case "extends":
                words.Dequeue();
                var name = words.Dequeue();
                // ClipLibrary.Find gives null for a set that is still being read, so a file that
                // extends itself, directly or through others, ends up here as well.
                var below = find(name) ?? throw new FormatException($"no clips '{name}' to extend");
                // Inherited clips, names and entry replace what is already in the set. Clips or an
                // entry of the file's own therefore have to come after "extends" to win.
                foreach (var clip in below.All) set.Add(clip.As(clip.Name));
                foreach (var (word, paths) in below.Names) set.Names[word] = paths;
                set.Entry = below.Entry;
                return;
            case "entry":
                words.Dequeue();
                set.Entry = words.Dequeue();
                return;
            case "name":
                words.Dequeue();
                // The first word is the name, the second its paths. Tracks keep their target as
                // written, which lets the loop below work out their paths again.
                set.Names[words.Dequeue()] = words.Dequeue();
                // What a name stands for here holds for the inherited clips too.
                foreach (var clip in set.All)
                    for (var i = 0; i < clip.Tracks.Count; i++)
                        clip.Tracks[i] = clip.Tracks[i] with { Paths = Paths(clip.Tracks[i].Target) };
                return;
        }
        // The directives above return before this, so they leave the open clips open. If the head
        // fails from here on, indented lines go only to the clips opened so far, and are reported
        // when there are none.
        _open.Clear();
        // The plus of the first name holds for the whole line: "+in, out" adds to both.
        var more = words.Peek().StartsWith('+');
        do
        {
            var name = words.Dequeue().TrimStart('+').TrimEnd(',');
            // Find also answers with a family, so "+award-x" can start from "award*" when no clip
            // has that very name.
            var clip = more ? set.Find(name)?.As(name) ?? throw new FormatException($"no '{name}' to add to")
                : new Clip(name);
            _open.Add(clip);
            set.Add(clip);
        }
        while (words.TryPeek(out var next) && next is not ("->" or "loop" or "waits" or "holds" or "like"));
        // Options work from left to right, and a later one overrides an earlier one. Those before
        // an unknown word remain in force.
        while (words.TryDequeue(out var word))
            switch (word)
            {
                case "->":
                    var following = words.Dequeue();
                    foreach (var clip in _open) clip.Next = following;
                    break;
                case "loop":
                    // The period is optional: "loop 2.5" sets 2.5, a bare "loop" sets 0.
                    var period = words.TryPeek(out var length) && IsTime(length) ? Number(words.Dequeue()) : 0;
                    foreach (var clip in _open) (clip.Loops, clip.Period) = (true, period);
                    break;
                case "waits":
                    foreach (var clip in _open) clip.Waits = true;
                    break;
                case "holds":
                    foreach (var clip in _open) clip.Holds = true;
                    break;
                case "like":
                    var other = words.Dequeue();
                    // The model must already be in the set, and only the tracks and calls it has
                    // by now are taken over. Its options replace those written before "like";
                    // those written after it win, as in "out like in -> idle".
                    var model = set.Find(other) ?? throw new FormatException($"no '{other}' to be like");
                    foreach (var clip in _open)
                    {
                        clip.Tracks.AddRange(model.Tracks);
                        clip.Calls.AddRange(model.As(clip.Name).Calls);
                        (clip.Next, clip.Loops, clip.Period, clip.Waits, clip.Holds) = (model.Next, model.Loops,
                            model.Period, model.Waits, model.Holds);
                    }
                    break;
                default:
                    throw new FormatException($"'{word}' is none of ->, loop, waits, holds, like");
            }
    }

    /// <summary>
    /// Tells a call from a track by the first word: "0.4" is a time, "0:1" is a key. A path that
    /// begins with a digit would count as a time, but "./2nd" does not, and ClipTargets skips the
    /// dot.
    /// </summary>
    static bool IsTime(string word) =>
        word == "end" || word.Length > 0 && char.IsAsciiDigit(word[0]) && !word.Contains(':');

    void Call(Queue<string> words)
    {
        var call = Call(words, Here);
        foreach (var clip in _open) clip.Calls.Add(call with { Clip = clip.Name });
    }

    /// <summary>A time or "end", a method, and perhaps one argument.</summary>
    public static ClipCall Call(Queue<string> words, Spot spot)
    {
        // Infinity places "end" behind all written times; Number refuses infinite values, so the
        // two can't be confused. OwnCalls counts its words before it calls this, since it doesn't
        // catch the exception of an empty queue.
        var time = words.Dequeue();
        return new("", time == "end" ? float.PositiveInfinity : Number(time), words.Dequeue(),
            words.TryDequeue(out var argument) ? argument : null, spot);
    }

    void Track(Queue<string> words)
    {
        var target = words.Dequeue();
        var paths = Paths(target);
        var what = words.Dequeue();
        var keys = new List<(float Time, string Value, ActionCurve Ease)>();
        float each = 0, every = 0;
        var then = false;
        string[] except = [];
        while (words.TryDequeue(out var word))
        {
            // A key is split at its first colon: "0.5:0,-24" is the time 0.5 with the value
            // "0,-24".
            var colon = word.IndexOf(':');
            if (colon > 0 && char.IsAsciiDigit(word[0]))
            {
                var time = Number(word[..colon]);
                // Equal times are allowed and make a jump: with 0:0 1:5 1:9 the value glides
                // towards 5 and is 9 at second 1, because Lane.At passes all keys up to the time.
                if (keys.Count > 0 && time < keys[^1].Time)
                    throw new FormatException($"{word} comes before the key in front of it");
                // A curve word behind the key replaces this ease. Lane.At uses the ease of the key
                // it moves towards, so "0:0 1:10 linear" is linear from 0 to 10.
                keys.Add((time, word[(colon + 1)..], ActionCurve.EaseInOutSine));
            }
            else if (Curves.TryGetValue(word, out var curve) && keys.Count > 0)
                keys[^1] = keys[^1] with { Ease = curve };
            else if (word == "each") each = Number(words.Dequeue());
            else if (word == "every") every = Number(words.Dequeue());
            else if (word == "then") then = true;
            else if (word == "but") except = words.Dequeue().Split(',');
            else throw new FormatException(
                $"'{word}' is no key (time:value), no curve, and none of each, every, then, but");
        }
        // Lanes rely on at least one key: Lane.End reads the last one.
        if (keys.Count == 0) throw new FormatException("a track without keys");
        // A word for several values becomes one track for each, so "move" gives one for x and one
        // for y. A word that is no pose value gives a single track that keeps its values as text,
        // for MemberLanes to convert.
        foreach (var (pose, part) in Parts(what))
        {
            var track = new ClipTrack(target, paths, except, pose, pose == PoseValue.None ? what : "",
                [.. keys.Select(k => new ClipKey(k.Time, k.Value,
                    pose == PoseValue.None ? 0 : Value(pose, k.Value, part), k.Ease))],
                each, every, then, Here);
            foreach (var clip in _open) clip.Tracks.Add(track);
        }
    }

    /// <summary>The parts of a pose that a word means, each with its place in a value such as "0,-24".</summary>
    static (PoseValue, int)[] Parts(string what) => what switch
    {
        "move" => [(PoseValue.X, 0), (PoseValue.Y, 1)],
        "x" => [(PoseValue.X, 0)],
        "y" => [(PoseValue.Y, 0)],
        "scale" => [(PoseValue.ScaleX, 0), (PoseValue.ScaleY, 1)],
        "scale-x" => [(PoseValue.ScaleX, 0)],
        "scale-y" => [(PoseValue.ScaleY, 0)],
        "turn" => [(PoseValue.Turn, 0)],
        "alpha" => [(PoseValue.Alpha, 0)],
        "tint" => [(PoseValue.Red, 0), (PoseValue.Green, 1), (PoseValue.Blue, 2)],
        "gray" => [(PoseValue.Gray, 0)],
        _ => [(PoseValue.None, 0)],
    };

    static float Value(PoseValue pose, string text, int part)
    {
        // NaN marks "the value at the start", which PoseLane puts in later. Number refuses NaN, so
        // no written number can be mistaken for it.
        if (text == "~") return float.NaN;
        if (pose is PoseValue.Red or PoseValue.Green or PoseValue.Blue)
        {
            if (!Colour.TryParse(text.AsSpan(), out var colour)) throw new FormatException($"'{text}' is no colour");
            return part switch { 0 => colour.R, 1 => colour.G, _ => colour.B };
        }
        var parts = text.Split(',');
        // A value with too few parts repeats its last one: "2" scales both ways by 2, while
        // "0,-24" gives 0 for x and -24 for y.
        return Number(parts[Math.Min(part, parts.Length - 1)]);
    }

    string[] Paths(string text)
    {
        // "[panel]/Title" with two paths for "panel" gives two paths.
        foreach (var (name, value) in set.Names)
            if (text.Contains($"[{name}]"))
                return [.. value.Split('|').SelectMany(path => Paths(text.Replace($"[{name}]", path)))];
        // Names may use other names, since each replacement is searched again; a bracket left over
        // here belongs to no known name. The order of the paths counts, as ClipTargets.Find takes
        // the first that leads anywhere.
        return text.Contains('[')
            ? throw new FormatException($"'{text}' uses a name that isn't there") : text.Split('|');
    }

    /// <summary>
    /// The invariant culture reads "0.4" alike under all system languages.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value)
            ? value : throw new FormatException($"'{text}' is no number");
}
