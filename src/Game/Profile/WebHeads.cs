using Game.Resources;

namespace Game.Profile;

/// <summary>
/// Players' pictures from the web. Each address is asked once for each sign-up, however many heads wait for it.
/// </summary>
sealed class WebHeads : Manager
{
    readonly Dictionary<string, Action<string>?> _asked = [];

    WebHeads() { }

    public static WebHeads Instance => Singleton<WebHeads>.getInstance();

    /// <param name="show">Isn't called when the picture can't be had.</param>
    public void Fetch(string url, Action<string> show)
    {
        if (ResManager.Instance.GetSpriteByUrl(url) is { } known) show(known);
        else if (_asked.TryAdd(url, show))
            Run(FileUtil.LoadPictureFromWebSaveToLocal(url, "", (_, picture) => Arrived(url, picture),
                () => _asked[url] = null));
        else if (_asked[url] != null) _asked[url] += show;
    }

    void Arrived(string url, string picture)
    {
        ResManager.Instance.AddSpriteByUrl(url, picture);
        if (_asked.Remove(url, out var waiting)) waiting?.Invoke(picture);
    }
}
