namespace Game.Core;

/// <summary>Whole files, errors turned into results. Paths are plain text.</summary>
public static partial class FileUtil
{
    /// <inheritdoc cref="QuillmoreSettings.SKey"/>
    public static string sKey => QuillmoreSettings.SKey;

    /// <summary>Null when the file is missing or can't be read.</summary>
    public static byte[]? Read(string filePath) =>
        Try(() => File.Exists(filePath) ? File.ReadAllBytes(filePath) : null);

    /// <inheritdoc cref="Read"/>
    public static string? ReadAllText(string filePath) =>
        Try(() => File.Exists(filePath) ? File.ReadAllText(filePath) : null);

    /// <summary>Makes the folder when needed. The old file stays whole until the new one is complete.</summary>
    public static bool Write(string filePath, byte[]? data) => data != null && Try(() =>
    {
        CreateDirectoryWhenNotExist(filePath);
        var beside = filePath + ".new";
        using (var file = File.Create(beside))
        {
            file.Write(data);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, filePath, overwrite: true);
        return true;
    });

    public static bool Write(string path, string name, byte[]? data) => Write(path + "//" + name, data);

    public static bool WriteEncrypt(string filePath, byte[] data) => Write(filePath, DESUtil.Encrypt(data, sKey));

    public static bool Exists(string filePath) => File.Exists(filePath);

    public static bool Exists(string path, string name) => Exists(path + "//" + name);

    /// <summary>True also when there was nothing to delete.</summary>
    public static bool DeleteFile(string filePath) => Try(() =>
    {
        if (File.Exists(filePath)) File.Delete(filePath);
        return true;
    });

    public static bool DeleteFile(string path, string name) => DeleteFile(path + "//" + name);

    public static void CreateDirectoryWhenNotExist(string filePath)
    {
        if (Path.GetDirectoryName(filePath) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
    }

    /// <summary>Replaces an existing target; errors are ignored.</summary>
    public static void Copy(string sourceFileName, string destFileName) => Try(() =>
    {
        File.Copy(sourceFileName, destFileName, overwrite: true);
        return true;
    });

    static T? Try<T>(Func<T?> work)
    {
        try
        {
            return work();
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return default;
        }
    }
}
