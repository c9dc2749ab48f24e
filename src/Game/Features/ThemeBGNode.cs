using Game.Audio;

namespace Game.Features;

/// <summary>
/// The scenery, loading screen and music with which one feature dresses the lobby. A feature with rules of its own
/// registers a class as "ThemeManager." + key + "ThemeBG".
/// </summary>
public class ThemeBGNode
{
    /// <summary>The condition of its event, as it was when the theme came.</summary>
    public bool isCheckSatisfy;

    /// <summary>The highest shows.</summary>
    public int Priority;
    public string? bundleName;
    public DateTime endTime;

    public virtual void RefreshData(Dict theme, DateTime end)
    {
        Priority = DictionaryUtil.GetIntByKey(theme, "Priority");
        bundleName = DictionaryUtil.GetObject(theme, "BundleName") as string;
        isCheckSatisfy = DictionaryUtil.GetBoolByKey(theme, "IsCheckSatisfy");
        endTime = end;
    }

    public virtual bool IsCheckSatisfy() => isCheckSatisfy && endTime > ServerTime.Now;
    public virtual string? GetBundleName() => bundleName;
    public virtual DateTime GetEndTime() => endTime;

    public virtual string GetLoadPanel() => $"{GetBundleName()}/{ThemeBGManager.LoadPanel}";
    public virtual string GetLobbyPanel() => $"{GetBundleName()}/{ThemeBGManager.LobbyPanel}";
    public virtual string GetTopBG() => "Empty";
    public virtual string GetBottomBG() => "Empty";

    public virtual void PlayLobbyMusicAudio()
    {
        var (audio, bundle) = (AudioManager.Instance, GetBundleName() ?? "");
        if (audio.LoadSound(bundle, "Audio/Lobby") != null) audio.PlayMusicAudio(bundle, "Audio/", "Lobby");
        else audio.PlayLobbyMusicAudio();
    }
}
