using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Audio;
using Raylib_cs;

namespace Desktop;

/// <summary>The machine's sound device. Where there is none, the game plays on in silence.</summary>
public sealed unsafe class Speaker : IAudioOutput
{
    // The device calls back without saying who asked, on a thread of its own.
    static AudioFill? _fill;

    AudioStream _stream;
    bool _open;

    public bool Start(AudioFill fill)
    {
        if (_open || !MayHaveDevice()) return _open;
        if (!Raylib.IsAudioDeviceReady()) Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return false;
        _fill = fill;
        Raylib.SetAudioStreamBufferSizeDefault(1024);
        _stream = Raylib.LoadAudioStream(AudioMixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        return _open = true;
    }

    /// <summary>Asking a Linux machine without any sound fills the terminal with complaints of its library.</summary>
    static bool MayHaveDevice() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") is { Length: > 0 }
        || Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } folder
            && Directory.Exists(Path.Combine(folder, "pulse"));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var sound = new Span<float>(buffer, (int)frames * 2);
        sound.Clear();
        try
        {
            _fill?.Invoke(sound);
        }
        catch (Exception e)
        {
            // An exception must not leave this thread: the program would end.
            _fill = null;
            Console.Error.WriteLine($"The sound ends: {e}");
        }
    }

    /// <summary>
    /// The device stays open for the next game and ends with the program: to close one that sleeps or has gone would
    /// halt the game for good.
    /// </summary>
    public void Dispose()
    {
        _fill = null;
        if (!_open) return;
        Raylib.UnloadAudioStream(_stream);
        _open = false;
    }
}
