namespace Engine.Audio;

/// <summary>
/// Measures how loud sound is to the ear, in LUFS as ITU-R BS.1770 has it: 0 is the loudest possible, and a step of one
/// is just heard.
/// </summary>
public sealed class Loudness
{
    /// <summary>Seconds that the ear takes as one moment.</summary>
    public const double Moment = 0.4;

    public const double Silence = -70;

    const int SlotsASecond = 20, SlotLength = AudioMixer.Rate / SlotsASecond;

    // The head lifts the upper part, and the lowest tones count for less; for 44.1 kHz.
    readonly Filter _leftHead = Filter.Head, _rightHead = Filter.Head, _leftLow = Filter.Low, _rightLow = Filter.Low;
    readonly List<double> _power = [];
    double _sum;
    int _count;

    /// <summary>Of samples that lie left and right by turns.</summary>
    public static Loudness Of(ReadOnlySpan<short> stereo)
    {
        var loudness = new Loudness();
        for (var i = 0; i + 1 < stereo.Length; i += 2) loudness.Add(stereo[i] / 32768f, stereo[i + 1] / 32768f);
        return loudness;
    }

    public double Seconds => _power.Count / (double)SlotsASecond + _count / (double)AudioMixer.Rate;

    /// <summary>The next sample of both sides, −1 to 1.</summary>
    public void Add(float left, float right)
    {
        var (l, r) = (_leftLow.Next(_leftHead.Next(left)), _rightLow.Next(_rightHead.Next(right)));
        _sum += l * l + r * r;
        if (++_count < SlotLength) return;
        _power.Add(_sum / SlotLength);
        (_sum, _count) = (0, 0);
    }

    /// <summary>The loudest moment between two times. A sound that is shorter has silence around it.</summary>
    public double Loudest(double from = 0, double to = double.PositiveInfinity, double moment = Moment) =>
        Loudest(from, to, moment, out _);

    /// <param name="at">When that moment ends.</param>
    public double Loudest(double from, double to, double moment, out double at)
    {
        var (first, end, length) = (Slot(from), Slot(to), Math.Max(1, (int)Math.Round(moment * SlotsASecond)));
        double sum = 0, most = 0;
        at = from;
        for (var i = first; i < end; i++)
        {
            sum += Power(i) - (i - length >= first ? Power(i - length) : 0);
            if (sum <= most) continue;
            (most, at) = (sum, (i + 1) / (double)SlotsASecond);
        }
        return Level(most / length);
    }

    /// <summary>The softest stretch of a sound that goes round.</summary>
    /// <param name="at">When it begins.</param>
    public double Softest(double seconds, out double at)
    {
        var length = Math.Clamp((int)Math.Round(seconds * SlotsASecond), 1, Math.Max(1, _power.Count));
        var (sum, least) = (0.0, double.PositiveInfinity);
        at = 0;
        for (var i = 0; i < _power.Count + length - 1; i++)
        {
            sum += _power[i % _power.Count] - (i >= length ? _power[i - length] : 0);
            if (i < length - 1 || sum >= least) continue;
            (least, at) = (sum, (i + 1 - length) / (double)SlotsASecond);
        }
        return Level(_power.Count == 0 ? 0 : Math.Max(0, least) / length);
    }

    /// <summary>Between two times, pauses and all.</summary>
    public double Mean(double from, double to)
    {
        var (first, end) = (Slot(from), Slot(to));
        var sum = 0.0;
        for (var i = first; i < end; i++) sum += Power(i);
        return Level(sum / Math.Max(1, end - first));
    }

    /// <summary>On the whole; pauses don't count.</summary>
    public double Average(double from = 0, double to = double.PositiveInfinity)
    {
        const int length = (int)(Moment * SlotsASecond);
        var moments = new List<double>();
        var (first, end) = (Slot(from), Slot(to));
        for (var i = first; i < Math.Max(first + 1, end - length + 1); i += 2)
        {
            var sum = 0.0;
            for (var j = i; j < Math.Min(end, i + length); j++) sum += Power(j);
            moments.Add(sum / length);
        }
        moments.RemoveAll(power => Level(power) <= Silence);
        if (moments.Count == 0) return Silence;
        var quiet = moments.Average() / 10;
        return Level(moments.Where(power => power > quiet).Average());
    }

    int Slot(double time) => (int)Math.Clamp(Math.Round(time * SlotsASecond), 0, _power.Count + (_count > 0 ? 1 : 0));

    double Power(int slot) => slot < _power.Count ? _power[slot] : _sum / SlotLength;

    static double Level(double power) => Math.Max(Silence, 10 * Math.Log10(power + 1e-12) - 0.691);

    sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double _one, _two;

        public static Filter Head => new(1.5308412300503478, -2.6509799951547297, 1.1690790799215869,
            -1.6636551132560204, 0.7125954280732254);
        public static Filter Low => new(1, -2, 1, -1.9891696736297957, 0.9891990357870394);

        public double Next(double value)
        {
            var result = b0 * value + _one;
            _one = b1 * value - a1 * result + _two;
            _two = b2 * value - a2 * result;
            return result;
        }
    }
}
