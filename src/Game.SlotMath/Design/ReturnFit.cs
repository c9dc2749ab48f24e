namespace Game.Slots.Design;

/// <summary>
/// How a machine's return follows what its lines pay by the plain rules: a straight line through all samples so far,
/// each by its weight, which keeps to a guessed slope as long as they tell little.
/// </summary>
sealed class ReturnFit
{
    readonly List<(double Lines, double Return, double Weight)> _samples = [];
    double _lines, _return, _gainError;

    /// <summary>The slope.</summary>
    public double Gain { get; private set; }

    /// <summary>The standard error of the return where the samples lie.</summary>
    public double Error { get; private set; }

    /// <param name="guess">The slope as this sample's wins suggest it; the further from 1, the less sure.</param>
    public void Add(double lines, double measured, double error, double guess)
    {
        _samples.Add((lines, measured, 1 / (error * error + 1e-8)));
        var weight = _samples.Sum(s => s.Weight);
        _lines = _samples.Sum(s => s.Weight * s.Lines) / weight;
        _return = _samples.Sum(s => s.Weight * s.Return) / weight;
        var trust = Math.Pow(0.2 + 0.7 * Math.Abs(guess - 1), -2);
        var known = trust + _samples.Sum(s => s.Weight * Math.Pow(s.Lines - _lines, 2));
        var gain = (trust * guess + _samples.Sum(s => s.Weight * (s.Lines - _lines) * (s.Return - _return))) / known;
        (Gain, _gainError, Error) = (Math.Max(gain, guess / 4), 1 / Math.Sqrt(known), 1 / Math.Sqrt(weight));
    }

    public double ReturnAt(double lines) => _return + Gain * (lines - _lines);
    public double LinesFor(double wanted) => _lines + (wanted - _return) / Gain;

    /// <summary>What the unknown slope adds to the error, so far from the samples.</summary>
    public double DoubtAt(double lines) => Math.Abs(lines - _lines) * _gainError;
}
