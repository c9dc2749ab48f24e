using System.Numerics;
using Engine.Audio;

namespace Dev.Sounds;

/// <summary>Measures a sound, since a terminal can't play it.</summary>
sealed class Hearing
{
    const int Window = 2048;

    readonly float[] _mono;
    readonly short[] _samples;

    public Hearing(SoundClip clip)
    {
        _samples = clip.Samples ?? [];
        _mono = new float[_samples.Length / 2];
        for (var i = 0; i < _mono.Length; i++) _mono[i] = (_samples[2 * i] + _samples[2 * i + 1]) / 65536f;
        Peak = _samples.Length == 0 ? 0 : _samples.Max(s => Math.Abs((int)s)) / 32768f;
        Offset = _mono.Length == 0 ? 0 : _mono.Average();
        Loudness = Engine.Audio.Loudness.Of(_samples);
        // Against the steps that the sound takes anyway, the one from its end to where it goes on.
        var (steps, goesOn) = (0.0, (int)((clip.HeldFrom ?? 0) * AudioMixer.Rate));
        for (var i = 1; i < _mono.Length; i++) steps = Math.Max(steps, Math.Abs(_mono[i] - _mono[i - 1]));
        Seam = _mono.Length < 2 || steps == 0 ? 0 : Math.Abs(_mono[goesOn] - _mono[^1]) / steps;
        Spectrum = [.. Spectra(Window)
            .Aggregate(new double[Window / 2], (sum, part) => [.. sum.Zip(part, (a, b) => a + b * b)])];
    }

    public float Peak { get; }
    public double Offset { get; }

    public Loudness Loudness { get; }

    /// <summary>Jump from the end to where it goes on if it goes round, as a part of the largest step within.</summary>
    public double Seam { get; }

    double[] Spectrum { get; }

    /// <summary>The middle of the energy in Hertz: how bright it is.</summary>
    public double Centre => Spectrum.Select((e, i) => e * i)
        .Sum() / Math.Max(1e-12, Spectrum.Sum()) * AudioMixer.Rate / Window;

    /// <summary>How loud what lies above 4 kHz is against the whole, in decibels: music below −33 is dull.</summary>
    public double Air => 10 * Math.Log10(
        Math.Max(1e-9, Spectrum.Skip(4000 * Window / AudioMixer.Rate).Sum() / Math.Max(1e-12, Spectrum.Sum())));

    IEnumerable<double[]> Spectra(int hop)
    {
        for (var at = 0; at + Window <= _mono.Length || at == 0; at += hop)
        {
            var part = new Complex[Window];
            for (var i = 0; i < Window && at + i < _mono.Length; i++)
                part[i] = _mono[at + i] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Window));
            Transform(part);
            yield return [.. part.Take(Window / 2).Select(c => c.Magnitude)];
        }
    }

    static void Transform(Complex[] values)
    {
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
        }
        for (var length = 2; length <= values.Length; length <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (var i = 0; i < values.Length; i += length)
            {
                var w = Complex.One;
                for (var j = 0; j < length / 2; j++, w *= turn)
                {
                    Complex a = values[i + j], b = values[i + j + length / 2] * w;
                    (values[i + j], values[i + j + length / 2]) = (a + b, a - b);
                }
            }
        }
    }

    /// <summary>Pitch upwards (40 Hz to 16 kHz, evenly by octave), time to the right, brightness in decibels.</summary>
    public (int Width, int Height, uint[] Pixels) Draw(int width, int height)
    {
        var columns = Spectra(Math.Max(128, _mono.Length / width)).Take(width).ToArray();
        var pixels = new uint[width * height];
        Array.Fill(pixels, 0xFF000000);
        for (var x = 0; x < columns.Length; x++)
            for (var y = 0; y < height; y++)
            {
                var hertz = 40 * Math.Pow(400, 1 - (double)y / height);
                var level = 20 * Math.Log10(
                    columns[x][Math.Min(Window / 2 - 1, (int)(hertz * Window / AudioMixer.Rate))] + 1e-9);
                var bright = Math.Clamp((level + 40) / 80, 0, 1);
                pixels[y * width + x] = 0xFF000000 | (uint)(bright * 255) | (uint)(bright * bright * 220) << 8
                    | (uint)((1 - bright) * bright * 400) << 16;
            }
        return (width, height, pixels);
    }

    /// <summary>A WAV file.</summary>
    public void Save(string file)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var bytes = _samples.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(AudioMixer.Rate);
        writer.Write(AudioMixer.Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        foreach (var sample in _samples) writer.Write(sample);
    }
}
