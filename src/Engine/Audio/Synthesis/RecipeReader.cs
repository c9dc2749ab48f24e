/*
 * Turns text into recipes. An outer line names a sound and hands its recipe to the caller at once;
 * the inner lines below then fill that same object, as single notes, as bars gathered by a Score,
 * or as settings. A score is written out only when the next sound begins or the text ends. Sounds
 * can build on others through "like", which copies notes and settings from a recipe that the find
 * function returns. A faulty line is added to the problems, and reading goes on.
 */
using Engine.Screens;

namespace Engine.Audio.Synthesis;

/// <summary>Reads sounds: their names, and below them notes at times, or bars of music. See docs/sound.md.</summary>
sealed class RecipeReader(Dictionary<string, Instrument> instruments, Func<string, Recipe?> find,
    List<Problem> problems)
{
    /// <param name="add">Takes each sound with all its names.</param>
    public void Read(string file, string text, Action<string[], Recipe> add)
    {
        Recipe? open = null;
        Score? score = null;
        foreach (var (line, words, inner) in SoundText.Lines(text))
            try
            {
                // The order of these tests decides what a line is. A digit in front means notes at
                // a time, even while a score is open; other lines are offered to the score first,
                // and only what it declines can be a tempo or a setting.
                if (!inner)
                {
                    Close();
                    string[] names = [.. words.Select(w => w.TrimEnd(','))];
                    // The recipe is still empty here, so whoever takes it must not judge its notes
                    // or length before its lines have been read.
                    add(names, open = new Recipe(names[0]));
                }
                else if (open == null) throw new FormatException("a line of a sound, but no sound before it");
                else if (char.IsAsciiDigit(words.Peek()[0])) Notes(open, words);
                else if (score != null && score.Take(words)) { }
                else if (words.Peek() == "tempo") score = new Score(open, instruments, words);
                else Settings(open, words);
            }
            catch (Exception e) when (e is FormatException or InvalidOperationException)
            {
                problems.Add(new(new(file, line), e is FormatException ? e.Message : "the line ends too early"));
            }
        // No further name follows the last sound, so its score is closed here.
        Close();

        void Close()
        {
            score?.Write();
            score = null;
        }
    }

    void Settings(Recipe recipe, Queue<string> words)
    {
        switch (words.Dequeue())
        {
            case "level": recipe.Level = SoundText.Number(words); break;
            case "moment": recipe.Moment = SoundText.Number(words); break;
            case "loop": recipe.Round = SoundText.Number(words); break;
            case "hold": recipe.Held = Held(words); break;
            case "release": recipe.Release = SoundText.Number(words); break;
            case "room": recipe.RoomTime = SoundText.Number(words); break;
            // Both numbers are read before either is assigned: a line that lacks the second
            // changes nothing.
            case "echo": (recipe.EchoTime, recipe.EchoBack) = (SoundText.Number(words), SoundText.Number(words)); break;
            case "key": recipe.Key = Harmony.Key(words.Dequeue()); break;
            case "wins": recipe.WinsIn = Minor(words.Dequeue()); break;
            case "varies": recipe.Varies = true; break;
            case "over": recipe.Over = (words.Dequeue(), SoundText.Number(words)); break;
            case "like": Like(recipe, words); break;
            case var word: throw new FormatException(
                $"'{word}' is none of level, moment, loop, hold, release, room, echo, key, wins, varies, over, like, "
                    + "tempo, and no time");
        }
    }

    /// <summary>
    /// The first note of a minor key lies three semitones below that of the major key with the same
    /// notes, as A lies below C.
    /// </summary>
    static int Minor(string key) => key.EndsWith('m') ? Harmony.Nearest(Harmony.Key(key) - 3)
        : throw new FormatException($"wins have a key of their own only in minor, and '{key}' is not");

    /// <summary>
    /// Renderer.Join blends the last Seam of the sound with the Seam before the held part, so both
    /// must exist: with 0.1 s, "0.5 2" will do, but "0.05 2" and "0.5 0.55" are refused.
    /// </summary>
    static (double, double) Held(Queue<string> words)
    {
        var (from, to) = (SoundText.Number(words), SoundText.Number(words));
        // Its end is led over into what comes before its beginning.
        return from >= Renderer.Seam && to >= from + Renderer.Seam ? (from, to)
            : throw new FormatException($"nothing can be held from {from} to {to} s");
    }

    /// <summary>All of another sound, higher or lower, later or louder.</summary>
    void Like(Recipe recipe, Queue<string> words)
    {
        var name = words.Dequeue();
        var model = find(name) ?? throw new FormatException($"no sound '{name}' before this one");
        float up = 0, later = 0, louder = 1;
        while (words.TryDequeue(out var word))
            if (word == "up") up = SoundText.Number(words);
            else if (word == "after") later = SoundText.Number(words);
            else if (word == "vol") louder = SoundText.Number(words);
            else throw new FormatException($"'{word}' is none of up, after, vol");
        // Copies are added to the notes already there, so a sound can have several such lines and
        // notes of its own. Drums move up too, unlike in Recipe.Moved.
        foreach (var note in model.Events)
            recipe.Events.Add(note with { Time = note.Time + later, Note = note.Note + up,
                Volume = note.Volume * louder });
        (recipe.RoomTime, recipe.EchoTime, recipe.EchoBack) = (model.RoomTime, model.EchoTime, model.EchoBack);
        (recipe.Release, recipe.Moment) = (model.Release, model.Moment);
        // Room, echo, release and moment above replace what earlier lines set, so a sound's own
        // must come after "like". Here the longer round wins, and a hold or level already set
        // stays. A copied hold moves with its notes: 0.5 to 2 becomes 0.75 to 2.25 with "after
        // 0.25".
        recipe.Round = Math.Max(recipe.Round, model.Round);
        if (model.Held is var (from, to)) recipe.Held ??= (from + later, to + later);
        recipe.Music |= model.Music;
        recipe.Varies |= model.Varies;
        recipe.Level ??= model.Level;
    }

    /// <summary>"0.1 bell C5 E5 G5 every 0.08 for 0.3 vol 0.6 pan -0.2 times 3 gap 0.4 rise 2 fade 0.8".</summary>
    void Notes(Recipe recipe, Queue<string> words)
    {
        var time = SoundText.Number(words);
        var name = words.Dequeue();
        if (!instruments.TryGetValue(name, out var instrument))
            throw new FormatException($"no instrument '{name}'{Vocabulary.Near(name, instruments.Keys)}");
        // Peeking leaves the first word that is no note for the settings below.
        var notes = new List<float>();
        while (words.TryPeek(out var word) && Harmony.IsNote(word)) notes.Add(Harmony.Note(words.Dequeue()));
        if (notes.Count == 0) notes.Add(instrument.Centre);
        float every = 0, length = 0.2f, volume = 1, pan = 0, gap = 0.2f, rise = 0, fade = 1;
        var times = 1;
        while (words.TryDequeue(out var word))
            switch (word)
            {
                case "every": every = SoundText.Number(words); break;
                case "for": length = SoundText.Number(words); break;
                case "vol": volume = SoundText.Number(words); break;
                case "pan": pan = SoundText.Number(words); break;
                case "times": times = (int)SoundText.Number(words); break;
                case "gap": gap = SoundText.Number(words); break;
                case "rise": rise = SoundText.Number(words); break;
                case "fade": fade = SoundText.Number(words); break;
                default: throw new FormatException($"'{word}' is none of every, for, vol, pan, times, gap, rise, fade");
            }
        // Nothing is added until the whole line has been read. In the example above, the last note
        // of the third round has round 2 and i 2: it starts at 0.1 + 0.8 + 0.16 = 1.06 s, lies 4
        // semitones above G5 and has the volume 0.6 × 0.64 = 0.384. Its fall in minor is taken
        // from the note as written, before the rise.
        for (var round = 0; round < times; round++)
            for (var i = 0; i < notes.Count; i++)
                recipe.Events.Add(new(time + round * gap + i * every, instrument, notes[i] + round * rise, length,
                    volume * MathF.Pow(fade, round), pan, Harmony.Falls((int)notes[i])));
    }
}
