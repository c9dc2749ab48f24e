using System.Collections;
using System.Reflection;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// What somebody learns who watches a machine for long: after which states of all that it keeps the next spins win
/// much. It asks one question after another about a number that the machine keeps, always the one that tells most.
/// </summary>
sealed class Foresight
{
    const int Questions = 5, Thresholds = 24, Sample = 1000;

    /// <summary>Fewer spins say nothing.</summary>
    const int Least = 400;

    /// <summary>In bets: a few huge wins would drown all else.</summary>
    const double Most = 200;

    readonly int _number;
    readonly float _limit;
    readonly Foresight? _below, _above;

    /// <param name="kept">By the machine, before each spin.</param>
    /// <param name="won">By each spin, in bets.</param>
    /// <param name="ahead">So many spins count, the nearer ones more.</param>
    public Foresight(List<float[]> kept, List<double> won, int ahead)
        : this(Ahead(kept, won, 1.0 / ahead), Questions) { }

    Foresight(List<(float[] Kept, double Won)> spins, int questions)
    {
        Usual = spins.Average(static spin => spin.Won);
        if (questions == 0 || Ask(spins) is not { } question) return;
        (_number, _limit) = question;
        _below = new(spins.FindAll(spin => spin.Kept[_number] <= _limit), questions - 1);
        _above = new(spins.FindAll(spin => spin.Kept[_number] > _limit), questions - 1);
    }

    /// <summary>What a spin wins whatever the machine keeps, in bets.</summary>
    public double Usual { get; }

    /// <summary>What the next ones win on average.</summary>
    public double Expect(float[] kept) =>
        (kept[_number] <= _limit ? _below : _above)?.Expect(kept) ?? Usual;

    /// <summary>All that the machine keeps at the player's bet. Lists and maps count by their size and sum.</summary>
    public static float[] Look(MachineData data)
    {
        List<float> numbers = [SlotServices.Current.Modes.Sum()];
        foreach (var record in data.Remembered) Read(record, numbers);
        return [.. numbers];
    }

    static void Read(object? value, List<float> numbers)
    {
        if (value is IConvertible and not string)
        {
            numbers.Add(Convert.ToSingle(value, System.Globalization.CultureInfo.InvariantCulture));
        }
        else if (value is IEnumerable all)
        {
            List<float> inner = [];
            var count = 0;
            foreach (var item in value is IDictionary map ? map.Values : all)
            {
                Read(item, inner);
                count++;
            }
            numbers.AddRange([count, inner.Sum()]);
        }
        else if (value != null)
        {
            foreach (var field in value.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
                Read(field.GetValue(value), numbers);
        }
    }

    static List<(float[], double)> Ahead(List<float[]> kept, List<double> won, double nearest)
    {
        var (spins, coming) = (new (float[], double)[won.Count], won.Average());
        for (var i = won.Count - 1; i >= 0; i--)
        {
            coming += nearest * (Math.Min(won[i], Most) - coming);
            spins[i] = (kept[i], coming);
        }
        return [.. spins];
    }

    // The question that parts the spins best: the one after which the wins stray least from the means of both parts.
    (int Number, float Limit)? Ask(List<(float[] Kept, double Won)> spins)
    {
        ((int, float)? found, double best) = (null, 0);
        for (var number = 0; number < spins[0].Kept.Length; number++)
        {
            // A prime step, for even steps would see a meter of ten spins always as full.
            var seen = Enumerable.Range(0, Sample).Select(i => spins[(int)(i * 104_729L % spins.Count)].Kept[number])
                .Order().ToList();
            var limits = Enumerable.Range(1, Thresholds - 1).Select(i => seen[i * seen.Count / Thresholds]).Distinct()
                .ToArray();
            var parts = new (int Count, double Won)[limits.Length + 1];
            foreach (var (kept, won) in spins)
            {
                var at = Array.BinarySearch(limits, kept[number]);
                ref var part = ref parts[at < 0 ? ~at : at];
                part = (part.Count + 1, part.Won + won - Usual);
            }
            var (count, sum) = (0, 0.0);
            for (var i = 0; i < limits.Length; i++)
            {
                (count, sum) = (count + parts[i].Count, sum + parts[i].Won);
                if (count < Least || spins.Count - count < Least) continue;
                var gain = sum * sum / count + sum * sum / (spins.Count - count);
                if (gain > best) (found, best) = ((number, limits[i]), gain);
            }
        }
        return found;
    }
}
