namespace Server;

/// <summary>
/// Digests and sizes of the files that clients download, kept from run to run: packing all of them takes long.
/// </summary>
/// <param name="file">Where they are kept; nowhere when empty.</param>
internal sealed class Digests(string file)
{
    private const string Last = "list";

    private readonly Dict known = File.Exists(file) ? Json.ParseDict(File.ReadAllText(file)) ?? [] : [];
    private bool changed;

    /// <param name="sources">What the file is made of; while these stay as they are, so does its digest.</param>
    public (string Digest, long Size) Of(string name, IEnumerable<string> sources, Func<byte[]> make)
    {
        var state = DESUtil.GetMD5(
            System.Text.Encoding.UTF8.GetBytes(string.Join('|', sources.Select(source => new FileInfo(source))
            .Select(source => $"{source.FullName} {source.LastWriteTimeUtc.Ticks} {source.Length}"))));
        if (DictionaryUtil.GetListValue(known, name) is [string same, string digest, long size] && same == state)
            return (digest, size);
        var bytes = make();
        (digest, changed) = (DESUtil.GetMD5(bytes), true);
        known[name] = new List<object?> { state, digest, (long)bytes.Length };
        return (digest, bytes.Length);
    }

    /// <summary>
    /// Clients take a list only when its version grows, but the files of a newer game may have older dates than those
    /// that they replace.
    /// </summary>
    /// <param name="newest">When the newest file in the list was written.</param>
    public long VersionOf(string list, DateTime newest)
    {
        var (digest, version) = (DESUtil.GetMD5(System.Text.Encoding.UTF8.GetBytes(list)), Seconds(newest));
        if (DictionaryUtil.GetListValue(known, Last) is [string same, long last])
        {
            if (same == digest) return last;
            version = Math.Max(version, last + 1);
        }
        // Earlier versions kept no more than digests, at about the time of the list.
        else if (File.Exists(file)) version = Math.Max(version, Seconds(File.GetLastWriteTimeUtc(file)));
        (known[Last], changed) = (new List<object?> { digest, version }, true);
        return version;

        static long Seconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;
    }

    public void Save()
    {
        if (!changed || file == "") return;
        try
        {
            File.WriteAllText(file, Json.Write(known));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // They are worked out again next time.
        }
    }
}
