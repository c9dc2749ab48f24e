/*
 * Writes each event as one line to memory and, if there is a data folder, to a file. Write stamps
 * the line with device time, blots secrets before the line goes anywhere, then queues it and
 * appends it to disk. Disk trouble stops only the file; the queue behind Recent goes on.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Game.Platform;

/// <summary>
/// Caught errors and notable events, for people to read: "log.txt" in the player's folder, with the one before it kept
/// as "log.old.txt". Secrets are blotted out.
/// </summary>
public sealed partial class LogFile
{
    const long MaxBytes = 1 << 20;
    const int Kept = 200;

    readonly Queue<string> _recent = new();
    readonly string _file = Device.Current.DataPath == "" ? "" : Path.Combine(Device.Current.DataPath, "log.txt");
    bool _failed;

    public static LogFile Current => Stage.Current.Service(static () => new LogFile());

    /// <summary>The last lines, oldest first.</summary>
    public IReadOnlyCollection<string> Recent => _recent;

    public void Write(string name, Dict? para = null)
    {
        var time = Stage.Current.Clock.DeviceNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        var line = Blot($"{time} {name}{(para == null ? "" : " " + Plain(para))}");
        _recent.Enqueue(line);
        // Drops the oldest line once there are 201, so the queue holds at most 200.
        if (_recent.Count > Kept) _recent.Dequeue();
        if (_file == "" || _failed) return;
        try
        {
            FileUtil.CreateDirectoryWhenNotExist(_file);
            // The size is checked before appending, so the file passes 1,048,576 bytes by its last
            // line and moves aside at the next write.
            if (new FileInfo(_file) is { Exists: true, Length: > MaxBytes })
                File.Move(_file, Path.ChangeExtension(_file, ".old.txt"), overwrite: true);
            File.AppendAllText(_file, line + "\n", Encoding.UTF8);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _failed = true;
        }
    }

    /// <summary>
    /// Keeps the name and separator and replaces the value: token=abc becomes token=***.
    /// </summary>
    public static string Blot(string text) => Secret().Replace(text, "$1$2***");

    /// <summary>
    /// A lone string is written bare, whatever its key; anything else becomes JSON.
    /// </summary>
    static string Plain(Dict para) =>
        para is { Count: 1 } && para.GetAt(0).Value is string only ? only : Json.Write(para);

    [GeneratedRegex("""(\b\w*(?:token|secret|password|receipt|signature|key|rs_t)["']?)(\s*[:=]\s*["']?)[^\s"'&,;}]+""",
        RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
