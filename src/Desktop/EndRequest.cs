using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Hears when the system asks the program to end: by Ctrl+C, at the end of a session, or because its terminal was
/// closed. The game then leaves as it does by its window's button.
/// </summary>
sealed class EndRequest : IDisposable
{
    readonly ManualResetEventSlim _over = new();
    readonly PosixSignalRegistration[] _signals;
    volatile bool _made;

    public EndRequest() => _signals =
        [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }
            .Select(signal => PosixSignalRegistration.Create(signal, Hear))];

    public bool Made => _made;

    void Hear(PosixSignalContext request)
    {
        request.Cancel = _made = true;
        // Of a closed console or a session's end Windows takes an answer as leave to kill.
        if (OperatingSystem.IsWindows() && request.Signal != PosixSignal.SIGINT) _over.Wait(4000);
    }

    /// <summary>All is saved.</summary>
    public void Dispose()
    {
        _over.Set();
        foreach (var signal in _signals) signal.Dispose();
    }
}
