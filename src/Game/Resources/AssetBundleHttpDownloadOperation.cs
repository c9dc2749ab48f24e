namespace Game.Resources;

/// <summary>A bundle on its way, with all who wait for it.</summary>
sealed class AssetBundleHttpDownloadOperation(WebRequestLoadBundle download, IReadOnlyList<string> needs)
{
    readonly List<Action<float>> _loading = [];
    readonly List<Action<bool>> _completed = [];

    public string Name => download.Name;
    public string Url => download.url;
    public AssetBundle? Bundle => download.assetBundle;
    public string Error { get; private set; } = "";

    /// <summary>Requests that it stands for.</summary>
    public int Uses { get; private set; }

    public void Join(Action<float>? loading, Action<bool>? completed)
    {
        Uses++;
        if (loading != null) _loading.Add(loading);
        if (completed != null) _completed.Add(completed);
    }

    /// <summary>One who asked no longer needs it.</summary>
    public void Leave() => Uses = Math.Max(0, Uses - 1);

    /// <returns>True at the end: the bundle and all that it needs are there, or one of them can't be had.</returns>
    public bool Update()
    {
        var there = 0;
        foreach (var need in needs)
        {
            if (AssetBundleManager.IsLoaded(need)) there++;
            else if (AssetBundleManager.ErrorOf(need) is not "" and var error) Error = error;
        }
        if (download.isDone && download.error != "") Error = download.error;
        if (Error != "" || download.isDone && there == needs.Count) return true;
        var progress = (download.progress + there) / (needs.Count + 1);
        foreach (var loading in _loading.ToArray()) Stage.Current.Guard(() => loading(progress), $"bundle {Name}");
        return false;
    }

    public void Finish()
    {
        foreach (var completed in _completed) Stage.Current.Guard(() => completed(Error == ""), $"bundle {Name}");
    }
}
