using System.Collections;

namespace Game.Resources;

/// <summary>
/// Brings one listed file onto the device: from the disk when the cache book has it, else from the server, where a
/// broken transfer goes on from where it stopped. The list's digest decides whether the file is good.
/// </summary>
public class WebRequestLoadFile
{
    readonly HttpDownLoad httpDownLoad = new();

    protected WebRequestLoadFile(string url, string assetName, string hash) =>
        (this.url, this.assetName, this.hash) = (url, assetName, hash);

    public static WebRequestLoadFile LoadFile(string url, string assetName, string hash) => new(url, assetName, hash);

    public string url { get; }

    /// <summary>As the resource list calls it.</summary>
    public string assetName { get; }
    public string hash { get; }
    public bool isDone { get; private set; }

    /// <summary>Empty while all is well.</summary>
    public string error { get; protected set; } = "";
    public bool unreachable { get; private set; }

    /// <inheritdoc cref="HttpDownLoad.silent"/>
    public bool silent => httpDownLoad.silent;

    /// <inheritdoc cref="HttpDownLoad.unwritable"/>
    public bool unwritable => httpDownLoad.unwritable;

    /// <summary>The whole file, once done.</summary>
    public byte[]? data { get; private set; }
    public string text => data == null ? "" : System.Text.Encoding.UTF8.GetString(data);
    public float progress => httpDownLoad.progress;

    public IEnumerator SendWebRequest()
    {
        // Two transfers into one file would spoil it: the later one finds what the earlier one has brought.
        var underWay = Stage.Current.Service(static () => new Files());
        while (!underWay.Add(assetName)) yield return null;
        try
        {
            var fetch = Try(Prepare);
            if (fetch) yield return httpDownLoad.DownLoad(url, ResourceManager.GetFullPath(assetName));
            if (fetch) Try(Check);
            if (error == "") Try(Open);
        }
        finally
        {
            underWay.Remove(assetName);
            isDone = true;
        }
    }

    /// <summary>What else has to happen with a good file.</summary>
    protected virtual bool Open() => true;

    /// <returns>Whether the server has to be asked.</returns>
    bool Prepare()
    {
        var file = ResourceManager.GetFullPath(assetName);
        var book = CustomCaching.Instance;
        var state = book.AssetCachingState(assetName, hash);
        if (state == CustomCaching.Loaded && FileUtil.Read(file) is { } whole
            && DESUtil.GetMD5(whole) == ResourceManager.Instance.FileIsRight(assetName))
        {
            data = whole;
            return false;
        }
        // Only a begun file is worth going on with; a whole one that came this far has been damaged since.
        if (state != CustomCaching.Loading) FileUtil.DeleteFile(file);
        if (ResourceManager.Instance.FileIsRight(assetName) == "")
        {
            error = "file version error  ";
            return false;
        }
        book.AssetLoading(assetName, hash);
        return true;
    }

    bool Check()
    {
        if (httpDownLoad.error != "")
        {
            (error, unreachable) = ("url  " + httpDownLoad.error, httpDownLoad.unreachable);
            return false;
        }
        var file = ResourceManager.GetFullPath(assetName);
        var whole = FileUtil.Read(file);
        if (whole == null || DESUtil.GetMD5(whole) != ResourceManager.Instance.FileIsRight(assetName))
        {
            error = "file  error";
            FileUtil.DeleteFile(file);
            return false;
        }
        data = whole;
        CustomCaching.Instance.AssetLoaded(assetName, hash);
        if (assetName == ResourceManager.bundleVersionFile) ResourceManager.BackBundleVersionFile();
        return true;
    }

    bool Try(Func<bool> step)
    {
        try
        {
            return step();
        }
        catch (Exception e)
        {
            error = e.Message;
            return false;
        }
    }

    /// <summary>Names of the files that are being brought.</summary>
    sealed class Files : HashSet<string>;
}
