using System.Globalization;

namespace Support.Sounds;

/// <summary>
/// How loud the music, the tension and each kind of win were in what has been heard: a win has to stand above the
/// smaller ones, and all of them above the music.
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

    readonly SortedDictionary<string, List<(double Value, string Story)>> _figures = new(StringComparer.Ordinal);

    string _story = "";

    /// <summary>Two tunes that sounded together, each with its story.</summary>
    public SortedSet<string> Clashes { get; } = [];

    /// <summary>Takes in what was heard of one story; several may come at once.</summary>
    public void Add(string story, Ear ear)
    {
        lock (_figures)
        {
            _story = story;
            foreach (var sound in ear.Sounds)
            {
                if (sound.Clash > 0.6)
                    Clashes.Add(Invariant($"{story}: {sound.Name} over {sound.ClashesWith} for {sound.Clash:0.0} s"));
                if (sound.Name == "Background_BaseGame") AddMusic(ear, sound);
                else if (sound.Name == "Anticipation") AddTension(ear, sound);
                else if (Array.IndexOf(Wins, sound.Name) is >= 0 and var tier) AddWin(ear, sound, tier);
            }
        }
    }

    /// <summary>What is out of balance, in words.</summary>
    public IEnumerable<string> Faults()
    {
        var last = Median("music");
        if (Median(Key(0)) - last is < LeastAboveMusic or > MostAboveMusic)
            yield return Invariant($"line wins are {Median(Key(0)) - last:0.0} LU above the music, not 6 to 8");
        for (var tier = 0; tier < Wins.Length; tier++)
        {
            if (!_figures.ContainsKey(Key(tier))) continue;
            if (tier > 0 && Median(Key(tier)) - last < Step)
                yield return Invariant(
                    $"{Wins[tier]} is only {Median(Key(tier)) - last:0.0} LU above the win below it");
            last = Median(Key(tier));
            foreach (var (late, story) in Figures(Key(tier) + " climax").Where(late => Math.Abs(late.Value) > Off))
                yield return Invariant($"{story}: {Wins[tier]} was loudest {late:0.0} s from the end of its count");
        }
        foreach (var (rise, story) in Figures("tension rises").Where(rise => rise.Value < 0))
            yield return Invariant($"{story}: the tension fell by {-rise:0.0} LU");
    }

    public override string ToString() => string.Join('\n', _figures.Select(static figure =>
    {
        List<double> values = [.. figure.Value.Select(static value => value.Value).Order()];
        return Invariant($"{figure.Key,-28}{values.Count,5} times {values[values.Count / 2],7:0.0}")
            + Invariant($" ({values[0]:0.0} to {values[^1]:0.0})");
    }));

    /// <summary>Where a machine's tune is heard alone.</summary>
    void AddMusic(Ear ear, HeardSound tune)
    {
        var quiet = tune.From + 0.5;
        foreach (var sound in ear.Sounds.Append(new("", tune.To, false)))
        {
            if (sound == tune || sound.To < quiet) continue;
            var until = Math.Min(sound.From, tune.To);
            if (until - quiet > 2) Note("music", ear.Loudness.Average(quiet, until));
            quiet = Math.Max(quiet, sound.To + 0.5);
        }
    }

    void AddTension(Ear ear, HeardSound sound)
    {
        // Reels that are stopped by hand have none.
        if (Next(ear, sound, "ReelStop") is not { } landing || landing.From - sound.From is < 1 or > 4) return;
        Note("tension rises", ear.Loudness.Loudest(landing.From - 0.4, landing.From)
            - ear.Loudness.Loudest(sound.From, sound.From + 0.4));
    }

    void AddWin(Ear ear, HeardSound sound, int tier)
    {
        if (tier == 0)
        {
            // A line that belongs to a greater win counts with that.
            if (!ear.Sounds.Exists(other =>
                Array.IndexOf(Wins, other.Name) > 0 && Math.Abs(other.From - sound.From) < 0.1))
                Note(Key(tier), ear.Loudness.Loudest(sound.From,
                    Math.Min(sound.From + 1.5, Next(ear, sound, "Spin")?.From ?? ear.Now)));
            return;
        }
        if (Next(ear, sound, "RollEnd") is not { } end) return;
        // The last reel and what it brought still sound as the win begins.
        Note(Key(tier), ear.Loudness.Loudest(sound.From + 0.5, end.From + 1.5,
            Engine.Audio.Loudness.Moment, out var at));
        // A feature that comes with the win may outshine it.
        if (!ear.Sounds.Exists(other => other.Name == "BonusTrigger" && Math.Abs(other.From - sound.From) < 0.1))
            Note(Key(tier) + " climax", at - Engine.Audio.Loudness.Moment / 2 - end.From);
    }

    static HeardSound? Next(Ear ear, HeardSound sound, string start) =>
        ear.Sounds.Find(other => other.From > sound.From && other.Name.StartsWith(start, StringComparison.Ordinal));

    static string Key(int tier) => $"win {tier} {Wins[tier]}";

    void Note(string key, double value)
    {
        if (!_figures.TryGetValue(key, out var values)) _figures[key] = values = [];
        values.Add((value, _story));
    }

    double Median(string key) => Figures(key) is { Count: > 0 } values
        ? values.Order().ElementAt(values.Count / 2).Value : double.NaN;

    List<(double Value, string Story)> Figures(string key) => _figures.GetValueOrDefault(key) ?? [];

    static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
