namespace Game.Resources;

/// <summary>
/// Downloaded pictures by their resource names, such as avatars and event icons. Callbacks get the name that images
/// show.
/// </summary>
public sealed class ResManager
{
    /// <summary>Sent with the resource's name and the picture whenever one has come.</summary>
    public const string OnSetResImageMsg = "OnSetResImageMsg";

    readonly Dictionary<string, string> _pictures = [];

    /// <summary>Who waits for a picture that is on its way.</summary>
    readonly Dictionary<string, List<Action<string>>> _waiting = [];
    readonly Queue<Action> m_DownloadInit = new();

    ResManager() { }

    public static ResManager Instance => Singleton<ResManager>.getInstance();

    /// <summary>
    /// Calls back with the picture, now or when it has come. After a failure the next call tries again.
    /// </summary>
    public void SetResImage(string name, Action<string>? callback) => LoadSpriteByRes(name, callback);

    public void LoadSpriteByRes(string name, Action<string>? onComplete)
    {
        if (_pictures.TryGetValue(name, out var known))
        {
            onComplete?.Invoke(known);
            return;
        }
        var first = !_waiting.TryGetValue(name, out var waiting);
        if (first) _waiting[name] = waiting = [];
        if (onComplete != null) waiting!.Add(onComplete);
        if (first) ResourceManager.Instance.LoadResourceName(name,
            (success, request) => Arrived(name, success ? request!.GetDownLoadData() : null));
    }

    /// <summary>Keeps a picture that came another way.</summary>
    public void AddSpriteByUrl(string name, string sprite)
    {
        if (_pictures.TryAdd(name, sprite)) Stage.Current.Bus.Send(OnSetResImageMsg, name, sprite);
    }

    /// <param name="callback">Called when there is none.</param>
    public string? GetSpriteByUrl(string name, Action? callback = null)
    {
        if (_pictures.TryGetValue(name, out var known)) return known;
        callback?.Invoke();
        return null;
    }

    /// <summary>Puts a load off until <see cref="DoLoadSpriteAction"/>.</summary>
    public void AddLoadSpriteAction(string name, Action<string>? onComplete) =>
        m_DownloadInit.Enqueue(() => LoadSpriteByRes(name, onComplete));

    public void DoLoadSpriteAction()
    {
        while (m_DownloadInit.TryDequeue(out var load)) load();
    }

    public void ClearLoadSpriteAction() => m_DownloadInit.Clear();

    void Arrived(string name, byte[]? file)
    {
        if (!_waiting.Remove(name, out var waiting)) return;
        if (FileUtil.CreatSpriteByFileData(file) is not { } picture)
        {
            CloudReport.LogDebug($"Failed downloading bundle {name} from RES");
            return;
        }
        _pictures.TryAdd(name, picture);
        foreach (var callback in waiting) Stage.Current.Guard(() => callback(picture), $"picture {name}");
        Stage.Current.Bus.Send(OnSetResImageMsg, name, picture);
    }
}
