/*
 * Turns text into instruments by name. Read walks the lines that SoundText splits into queues of
 * words: an outer line opens an instrument and leaves its remaining words to Settings, an inner
 * one becomes a layer of the instrument last opened. The helpers take words from the front of the
 * same queue, so the order of their calls is the order of the words. A faulty line is added to the
 * problems, and reading goes on with the next.
 */
using System.Globalization;
using Engine.Screens;

namespace Engine.Audio.Synthesis;

/// <summary>Reads instruments: a name, and below it a line for each layer. See docs/sound.md.</summary>
sealed class InstrumentReader(List<Problem> problems)
{
    /// <summary>
    /// Outlives a call of Read: names from several texts gather here, and a later instrument
    /// replaces an earlier one of the same name.
    /// </summary>
    readonly Dictionary<string, Instrument> _found = [];

    public Dictionary<string, Instrument> Read(string file, string text)
    {
        Instrument? open = null;
        foreach (var (line, words, inner) in SoundText.Lines(text))
            try
            {
                // Entered before its settings are read, so a fault in them doesn't lose the
                // instrument: what was read until then stays, and the layers below still find it.
                if (!inner) _found[words.Peek()] = open = new Instrument(words.Dequeue());
                if (open == null) throw new FormatException("a layer without an instrument");
                if (!inner) Settings(open, words);
                else open.Layers.Add(Layer(words));
            }
            catch (Exception e) when (e is FormatException or InvalidOperationException)
            {
                problems.Add(new(new(file, line), e is FormatException ? e.Message : "the line ends too early"));
            }
        return _found;
    }

    static void Settings(Instrument instrument, Queue<string> words)
    {
        while (words.TryDequeue(out var word))
            switch (word)
            {
                case "room": instrument.Room = SoundText.Number(words); break;
                case "vol": instrument.Volume = SoundText.Number(words); break;
                case "centre": instrument.Centre = Harmony.Note(words.Dequeue()); break;
                case "strum": instrument.Strum = SoundText.Number(words); break;
                default: throw new FormatException($"'{word}' is none of room, vol, centre, strum");
            }
    }

    static Layer Layer(Queue<string> words)
    {
        var name = words.Dequeue();
        // Enum.TryParse also takes numbers, and "3" would pass for Square; hence the look at the
        // first character.
        if (!Enum.TryParse<Wave>(name, ignoreCase: true, out var wave) || char.IsAsciiDigit(name[0]))
            throw new FormatException(
                $"'{name}' is none of {string.Join(", ", Enum.GetNames<Wave>()).ToLowerInvariant()}");
        var layer = new Layer(wave);
        // A repeated word overwrites. Values are read in the order written below: "bend 2 6.28
        // 0.3" gives the ratio 2, a strength of 6.28 / τ, about 1, and the time 0.3.
        while (words.TryDequeue(out var word))
            layer = word switch
            {
                "vol" => layer with { Volume = SoundText.Number(words) },
                "ratio" => layer with { Ratio = SoundText.Number(words) },
                "at" => layer with { Fixed = SoundText.Number(words) },
                "attack" => layer with { Attack = SoundText.Number(words) },
                "decay" => layer with { Decay = SoundText.Number(words) },
                "sustain" => layer with { Sustain = SoundText.Number(words) },
                "release" => layer with { Release = SoundText.Number(words) },
                "detune" => layer with { Detune = SoundText.Number(words) },
                "bend" => layer with { BendRatio = SoundText.Number(words), Bend = SoundText.Number(words) / MathF.Tau,
                    BendTime = SoundText.Number(words) },
                "slide" => layer with { Slide = SoundText.Number(words), SlideTime = SoundText.Number(words) },
                "vibrato" => layer with { Vibrato = SoundText.Number(words) },
                "rate" => layer with { VibratoRate = SoundText.Number(words) },
                "low" => Filter(layer, FilterKind.Low, words),
                "high" => Filter(layer, FilterKind.High, words),
                "band" => Filter(layer, FilterKind.Band, words),
                "sharp" => layer with { Sharpness = Math.Max(0.3f, SoundText.Number(words)) },
                _ => throw new FormatException($"a layer has no '{word}'"),
            };
        return layer;
    }

    /// <summary>"800", "400&gt;4000&gt;600" over the note, or "x4" for multiples of the pitch.</summary>
    static Layer Filter(Layer layer, FilterKind kind, Queue<string> words)
    {
        var text = words.Dequeue();
        var follows = text.StartsWith('x');
        // "x1>4" gives the corners 1 and 4. Select is lazy: a bad number throws only when the
        // corners are spread into the array below, still within Read's try.
        var corners = text.TrimStart('x').Split('>')
            .Select(t => float.TryParse(t, CultureInfo.InvariantCulture, out var v) && v > 0
                ? v : throw new FormatException($"'{text}' is no filter"));
        return layer with { Filter = kind, Corners = [.. corners], CornersFollow = follows };
    }
}
