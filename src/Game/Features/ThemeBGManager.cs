using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Audio;
using Game.Resources;

namespace Game.Features;

/// <summary>
/// Knows which feature dresses the lobby now. Its screens are "Bundle.LobbyPanel" and "Bundle.LoadPanel".
/// </summary>
public sealed class ThemeBGManager : Manager
{
    public const string CreateThemeBGMsg = "CreateThemeBGMsg", ThemeBGEndMsg = "ThemeBGEndMsg";
    public const string LoadPanel = "LoadPanel", LobbyPanel = "LobbyPanel", ThemeBGNode_Key = "ThemeBGNode";

    /// <summary>Highest priority first.</summary>
    List<(string Key, ThemeBGNode Node)> themeBGNodes = [];
    Notify? _ending;

    ThemeBGManager() => OnEnd(() => QMCross.RemoveNotify(_ending));

    public static ThemeBGManager Instance => Singleton<ThemeBGManager>.getInstance();

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureShare.Created.Add(30, "scenery", static e => Take(e.Key, e.Entry, e.Event, e.Bundles.Scenery));
        ActivityTable.Event.Add(30, "scenery", static e =>
            Take(e.Node.Type, e.Entry, e.Event!, e.Node.GetThemeBGBundle()));
    }

    static void Take(string key, Dict entry, QMEvent made, string? bundle)
    {
        if (bundle == null || DictionaryUtil.GetDictionaryValue(entry, "Para", "ThemeBG") is not { } theme) return;
        Instance.CreateThemeBG(key, made.EndDateTime,
            new(theme) { ["BundleName"] = bundle, ["IsCheckSatisfy"] = made.CheckSatisfy() });
    }

    /// <summary>A feature's second theme takes the place of its first.</summary>
    public void CreateThemeBG(string key, DateTime end, Dict theme)
    {
        var own = $"ThemeManager.{key}ThemeBG";
        var node = TypeUtil.IsRegistered(own) ? TypeUtil.GetInstanceByName<ThemeBGNode>(own) : new();
        node.RefreshData(theme, end);
        if (themeBGNodes.FindIndex(known => known.Key == key) is >= 0 and var at)
        {
            themeBGNodes[at] = (key, node);
            return;
        }
        themeBGNodes =
            [.. themeBGNodes.Append((Key: key, Node: node)).OrderByDescending(static known => known.Node.Priority)];
        Stage.Current.Bus.Send(CreateThemeBGMsg);
    }

    public void RemoveThemeBG(string key)
    {
        if (themeBGNodes.RemoveAll(known => known.Key == key) > 0) Stage.Current.Bus.Send(ThemeBGEndMsg);
    }

    /// <summary>
    /// The theme that shows now. It is kept for the next start-up screen, which comes before any sign-up.
    /// </summary>
    public ThemeBGNode? GetThemeBGNode()
    {
        var node = themeBGNodes.Find(static known => known.Node.IsCheckSatisfy()).Node;
        if (node == null) SharedPrefs.DeleteKeyEncrypt(ThemeBGNode_Key);
        else SharedPrefs.SetEncrypt(ThemeBGNode_Key, new Stored(node));
        return node;
    }

    /// <summary>A new tree of the scenery; "ThemeBGEndMsg" is sent when its time is over.</summary>
    public Node? GetThemeLobbyPanel()
    {
        if (GetThemeBGNode() is not { } node) return null;
        QMCross.RemoveNotify(_ending);
        // A theme may still hold in its last millisecond; a timer for that would come again and again in this frame.
        var end = node.GetEndTime() > ServerTime.Now ? node.GetEndTime() : ServerTime.Now.AddMilliseconds(1);
        QMCross.AddNotify(_ending = new(end, static () => Stage.Current.Bus.Send(ThemeBGEndMsg)));
        return Load(node.GetBundleName(), node.GetLobbyPanel());
    }

    public Node? GetThemeLoadPanel() =>
        GetThemeBGNode() is { } node ? Load(node.GetBundleName(), node.GetLoadPanel()) : null;

    /// <summary>The loading screen of the theme that showed last, while that lasts.</summary>
    public static Node? GetStoredLoadPanel()
    {
        var stored = SharedPrefs.LoadDecrypt<Stored>(ThemeBGNode_Key);
        return stored.endTime > TimeUtils.CurrentTimeMilliSeconds() ? Load(stored.bundleName, LoadPanel) : null;
    }

    /// <summary>
    /// Lays a theme's loading panel over the common one's scenery; name, bar and buttons stay on top.
    /// </summary>
    public static void Dress(Node loadPanel, Node? theme)
    {
        if (theme == null) return;
        theme.Name = "Theme";
        loadPanel.Add(theme).Stretch();
        theme.SiblingIndex = loadPanel.Find("Logo")?.SiblingIndex ?? 0;
    }

    /// <summary>Pictures for the bars, where the theme has any.</summary>
    public string? GetThemeTopBG() => Picture(static node => node.GetTopBG());
    public string? GetThemeBottomBG() => Picture(static node => node.GetBottomBG());

    public void PlayLobbyMusicAudio()
    {
        if (GetThemeBGNode() is { } node) node.PlayLobbyMusicAudio();
        else AudioManager.Instance.PlayLobbyMusicAudio();
    }

    string? Picture(Func<ThemeBGNode, string> path) =>
        GetThemeBGNode() is { } node && node.GetBundleName() is { Length: > 0 } bundle
            ? ResourceManager.LoadBundle(bundle)?.LoadPicture(path(node)) : null;

    static Node? Load(string? bundle, string path) =>
        bundle != null && AssetBundle.HasOwnTemplate(bundle, path)
            ? ResourceManager.LoadFromBundleAndInstantiate(path, bundle) : null;

    sealed class Stored()
    {
        public string bundleName = "";

        /// <summary>Unix milliseconds.</summary>
        public long endTime;

        public Stored(ThemeBGNode node) : this() =>
            (bundleName, endTime) =
                (node.GetBundleName() ?? "", TimeUtils.ConvertDateToLongMilliSeconeds(node.GetEndTime()));
    }
}
