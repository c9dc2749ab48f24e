namespace Game.Resources;

/// <summary>
/// The list of all files that the game can download: the server's form, and the form of the local copy.
/// </summary>
public sealed class ResourceVersion
{
    public long version = 1;

    /// <summary>The local list has taken the server's of its version.</summary>
    public bool loadFromRemote;
    public Dictionary<string, ResourceInfo> versionDict = [];

    /// <summary>
    /// Opens an enciphered list. Names that would lead out of the resource folder are dropped and reported.
    /// </summary>
    public static ResourceVersion Read(byte[] file)
    {
        var list = Json.ToObject<ResourceVersion>(
            System.Text.Encoding.UTF8.GetString(DESUtil.Decrypt(file, QuillmoreSettings.SKey))) ?? new();
        list.versionDict ??= [];
        foreach (var (name, info) in list.versionDict.ToArray())
        {
            if (info != null && ResourceManager.IsInside(name)) continue;
            list.versionDict.Remove(name);
            CloudReport.LogCodeException($"Resource list:bad entry \"{name}\"");
        }
        return list;
    }

    public byte[] ToFile() =>
        DESUtil.Encrypt(System.Text.Encoding.UTF8.GetBytes(Json.Write(this)), QuillmoreSettings.SKey);

    public sealed class ResourceInfo
    {
        /// <summary>MD5 of the file's bytes.</summary>
        public string m = "";

        /// <summary>Size in megabytes.</summary>
        public double s;

        /// <summary>Must be on the device before play.</summary>
        public bool f;

        /// <summary>What the cache book compares; see <see cref="GetHash"/>.</summary>
        public string h = "";

        public string GetHash() => string.IsNullOrEmpty(h) ? m ?? "" : h;
    }
}
