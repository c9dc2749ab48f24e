/*
 * Turns a mono signal, sample by sample, into the echo alone for each side. The combs' outputs are
 * summed and smeared by the all-passes, and as a comb returns what it stored one round ago, the
 * dry sound isn't in the result. The lines keep their state between calls, so one room serves one
 * stream.
 */
namespace Engine.Audio.Synthesis;

/// <summary>The echo of a room, different on both sides: combs in parallel, then all-passes in a row.</summary>
sealed class Room
{
    static readonly int[] Combs = [1557, 1617, 1491, 1422, 1277, 1356], Passes = [225, 556, 341];

    readonly Line[] _left, _right;
    readonly float _damp;

    /// <param name="seconds">Time to fall by 60 dB.</param>
    /// <param name="damp">How fast high parts die, 0 to 1.</param>
    public Room(float seconds, float damp = 0.45f)
    {
        _damp = damp;
        _left = Make(0);
        _right = Make(23);

        // The gain spreads the 60 dB over the rounds that fit into the time, so longer combs lose
        // more per round and die together with the shorter ones.
        Line[] Make(int wider) =>
        [
            .. Combs.Select(n => new Line(n + wider, MathF.Exp(-6.9078f * (n + wider) / (seconds * AudioMixer.Rate)))),
            .. Passes.Select(n => new Line(n + wider, 0.5f)),
        ];
    }

    public (float Left, float Right) Next(float value) => (Next(_left, value), Next(_right, value));

    float Next(Line[] lines, float value)
    {
        var sum = 0f;
        for (var i = 0; i < Combs.Length; i++) sum += lines[i].Comb(value, _damp);
        sum *= 0.25f;
        for (var i = Combs.Length; i < lines.Length; i++) sum = lines[i].Pass(sum);
        return sum;
    }

    sealed class Line(int length, float gain)
    {
        readonly float[] _samples = new float[length];
        int _at;
        float _soft;

        public float Comb(float value, float damp)
        {
            var old = _samples[_at];
            // At damp 0 the echo returns unchanged; at 1 nothing is fed back.
            _soft = old + (_soft - old) * damp;
            _samples[_at] = value + _soft * gain;
            if (++_at == _samples.Length) _at = 0;
            return old;
        }

        public float Pass(float value)
        {
            var old = _samples[_at];
            _samples[_at] = value + old * gain;
            if (++_at == _samples.Length) _at = 0;
            return old - value * gain;
        }
    }
}
