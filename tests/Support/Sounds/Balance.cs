using System.Globalization;

namespace Support.Sounds;

/// <summary>
/// How loud the music, the tension and each kind of win were in what has been heard: a win has to stand above the
/// smaller ones, and all of them above the music. And how much of it was foreign to the tunes under it.
/// </summary>
public sealed class Balance
{
    /// <summary>From the smallest to the greatest, by the sounds that begin them.</summary>
    static readonly string[] Wins =
        ["WheelStopAndWin", "NiceWin", "BigWin", "MegaWin", "ColossalWin", "UltimateWin"];

    /// <summary>LUFS that a win stands above the next smaller one, and line wins above the music.</summary>
    const double Step = 1.5, LeastAboveMusic = 6, MostAboveMusic = 8;

    /// <summary>Seconds by which the loudest moment of a win may miss the end of its count.</summary>
    const double Off = 0.5;

    /// <summary>What begins the sounds that are heard with every line win.</summary>
    static readonly string[] WithLine = ["WheelStopAndWin", "Roll", "ReelStop"];

    const string Music = "music", Tension = "tension rises", Climax = " climax";

    /// <param name="At">Seconds of listening.</param>
    readonly record struct Figure(string Kind, double Value, string Story, double At);

    readonly List<Figure> _figures = [];
    readonly List<string> _faults = [];

    /// <summary>By place; each sound counts as much, or a reel's short stop would be lost under a fanfare.</summary>
    readonly Dictionary<string, (int Sounds, double Foreign)> _foreign = [];

    /// <summary>Takes in what was heard of one story; several may come at once.</summary>
    /// <returns>What was wrong in it, in words.</returns>
    public List<string> Add(string story, Ear ear)
    {
        List<string> faults = [];
        lock (_figures)
        {
            var first = _figures.Count;
            foreach (var sound in ear.Sounds)
            {
                if (sound.Clash > 0.6)
                    faults.Add(Invariant($"{story} at {sound.From:0}: {sound.Name} over {sound.ClashesWith} for ")
                        + Invariant($"{sound.Clash:0.0} s"));
                if (sound.Foreign is { } part)
                {
                    var (sounds, foreign) = _foreign.GetValueOrDefault(sound.Place);
                    _foreign[sound.Place] = (sounds + 1, foreign + part);
                }
                if (sound.Name == "Background_BaseGame") AddMusic(story, ear, sound);
                else if (sound.Name == "Anticipation") AddTension(story, ear, sound);
                else if (Array.IndexOf(Wins, sound.Name) is >= 0 and var tier) AddWin(story, ear, sound, tier);
            }
            foreach (var (kind, value, _, at) in _figures.Skip(first))
                if (kind == Tension && value < 0)
                    faults.Add(Invariant($"{story} at {at:0}: the tension fell by {-value:0.0} LU"));
                else if (kind.EndsWith(Climax, StringComparison.Ordinal) && Math.Abs(value) > Off)
                    faults.Add(Invariant($"{story} at {at:0}: {kind[6..^Climax.Length]} was loudest ")
                        + Invariant($"{value:0.0} s from the end of its count"));
            _faults.AddRange(faults);
        }
        return faults;
    }

    /// <summary>What is out of balance, in words.</summary>
    public List<string> Faults()
    {
        List<string> faults = [.. _faults];
        var last = Median(Music);
        if (Median(Key(0)) - last is < LeastAboveMusic or > MostAboveMusic)
            faults.Add(Invariant($"line wins are {Median(Key(0)) - last:0.0} LU above the music, not 6 to 8"));
        for (var tier = 0; tier < Wins.Length; tier++)
        {
            if (Median(Key(tier)) is not (> double.NegativeInfinity and var loud)) continue;
            var softest = _figures.Where(figure => figure.Kind == Key(tier)).MinBy(static figure => figure.Value);
            if (tier > 0 && softest.Value - last < Step)
                faults.Add(Invariant($"{softest.Story} at {softest.At:0}: {Wins[tier]} is only ")
                    + Invariant($"{softest.Value - last:0.0} LU above the wins below it"));
            last = loud;
        }
        foreach (var (place, (sounds, foreign)) in _foreign)
            if (foreign / sounds > ForeignNotes.Most)
                faults.Add(Invariant($"{foreign / sounds:0%} of what is heard on {place} is foreign to its tunes"));
        return faults;
    }

    /// <summary>Each figure of a story with its time.</summary>
    public List<string> FiguresOf(string story)
    {
        lock (_figures)
            return [.. _figures.Where(figure => figure.Story == story)
                .Select(static figure =>
                    Invariant($"{figure.Story} {figure.At,8:0.00} {figure.Value,6:0.0} = {figure.Kind}"))];
    }

    public override string ToString() => string.Join('\n', _figures.GroupBy(static figure => figure.Kind)
        .OrderBy(static kind => kind.Key, StringComparer.Ordinal).Select(static kind =>
        {
            List<Figure> values = [.. kind.OrderBy(static figure => figure.Value)];
            return Invariant($"{kind.Key,-28}{values.Count,5} times {values[values.Count / 2].Value,7:0.0}")
                + Invariant($" ({values[0].Value:0.0} in {values[0].Story} to {values[^1].Value:0.0} in ")
                + values[^1].Story + ")";
        }).Concat(_foreign.OrderByDescending(static place => place.Value.Foreign / place.Value.Sounds).Take(3)
            .Select(static place => Invariant($"foreign to the tunes{place.Value.Sounds,13} times ")
                + Invariant($"{place.Value.Foreign / place.Value.Sounds,7:0.0%} on {place.Key}"))));

    /// <summary>Where a machine's tune is heard alone.</summary>
    void AddMusic(string story, Ear ear, HeardSound tune)
    {
        var quiet = tune.From + 0.5;
        foreach (var sound in ear.Sounds.Append(new("", tune.To, false)))
        {
            if (sound == tune || sound.To < quiet) continue;
            var until = Math.Min(sound.From, tune.To);
            if (until - quiet > 2) _figures.Add(new(Music, ear.Loudness.Average(quiet, until), story, quiet));
            quiet = Math.Max(quiet, sound.To + 0.5);
        }
    }

    void AddTension(string story, Ear ear, HeardSound sound)
    {
        // Reels that are stopped by hand have none.
        if (Next(ear, sound, "ReelStop") is not { } landing || landing.From - sound.From is < 1 or > 6) return;
        _figures.Add(new(Tension, ear.Loudness.Loudest(landing.From - 0.4, landing.From)
            - ear.Loudness.Loudest(sound.From, sound.From + 0.4), story, sound.From));
    }

    void AddWin(string story, Ear ear, HeardSound sound, int tier)
    {
        if (tier == 0)
        {
            var until = Math.Min(sound.From + 1.5, Next(ear, sound, "Spin")?.From ?? ear.Now);
            // A player in a hurry doesn't hear it out.
            if (until - sound.From < 0.6) return;
            // A line that belongs to a greater win, or brings a feature, counts with that.
            if (!ear.Sounds.Exists(other => other.From > sound.From - 0.1 && other.From < until && !other.Tune
                && !WithLine.Any(start => other.Name.StartsWith(start, StringComparison.Ordinal))))
                _figures.Add(new(Key(tier), ear.Loudness.Loudest(sound.From, until), story, sound.From));
            return;
        }
        if (Next(ear, sound, "RollEnd") is not { } end) return;
        // The last reel and what it brought still sound as the win begins.
        _figures.Add(new(Key(tier), ear.Loudness.Loudest(sound.From + 0.5, end.From + 1.5,
            Engine.Audio.Loudness.Moment, out var at), story, sound.From));
        // A feature that comes with the win may outshine it.
        if (!ear.Sounds.Exists(other => other.Name == "BonusTrigger" && Math.Abs(other.From - sound.From) < 0.1))
            _figures.Add(new(Key(tier) + Climax, at - Engine.Audio.Loudness.Moment / 2 - end.From, story, sound.From));
    }

    static HeardSound? Next(Ear ear, HeardSound sound, string start) =>
        ear.Sounds.Find(other => other.From > sound.From && other.Name.StartsWith(start, StringComparison.Ordinal));

    static string Key(int tier) => $"win {tier} {Wins[tier]}";

    /// <summary>NaN for what wasn't heard.</summary>
    double Median(string kind)
    {
        List<double> values = [.. _figures.Where(figure => figure.Kind == kind).Select(figure => figure.Value).Order()];
        return values.Count > 0 ? values[values.Count / 2] : double.NaN;
    }

    static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
