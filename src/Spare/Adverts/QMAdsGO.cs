using Game.UI.Effects;

namespace Spare.Adverts;

/// <summary>Above all scenes: the list of the maker's other games, and a picture of one of them.</summary>
public sealed class QMAdsGO : Component
{
    public const string QMAdsCanvas = "QMAdsCanvas";

    bool moreGameIsInit;

    public static QMAdsGO Instance => Stage.Current.Service(static () =>
        Engine.Screens.Scenes.Of(Stage.Current).Kept.Add(Templates.Load(QMAdsCanvas)!).Get<QMAdsGO>()!);

    public InterstitialAdGO interstitialAdGO => Node.Get<InterstitialAdGO>("Interstitial")!;
    public MoregamePanelGO moregamePanelGO => Node.Get<MoregamePanelGO>("MoreGames")!;

    public void InitMoreGame(List<object?> list, string iconFolder)
    {
        moregamePanelGO.InitMoreGame(list, iconFolder);
        moreGameIsInit = true;
    }

    public void ShowMoregame()
    {
        if (moreGameIsInit) Fade.In(moregamePanelGO.Node);
    }
}

/// <summary>Cards of the games that the player doesn't have, as far as their icons are there.</summary>
public sealed class MoregamePanelGO : Component
{
    protected override void Created() => Node.OnTap("BtnClose", () => Fade.Out(Node));

    public void InitMoreGame(List<object?> list, string iconFolder)
    {
        foreach (var entry in list.OfType<Dict>().Where(QMAdsConfig.IsNew))
        {
            // The name comes from outside, and must not lead out of the folder.
            var file = DictionaryUtil.GetDictStringByKey(entry, "AppName") + ".png";
            if (file != Path.GetFileName(file) || FileUtil.LoadSprite(Path.Combine(iconFolder, file)) is not { } icon)
                continue;
            MonoFun.LoadSceneObjectBypath("OwnGameCard", Node.Find("ScrollView/Viewport/Content"))!
                .Get<BannerAdGO>()!.SetConfig(entry, icon);
        }
    }
}

/// <summary>The card of one game; it leads to its page.</summary>
public sealed class BannerAdGO : ClickBehaviour
{
    string AppUrl = "";

    public void SetConfig(Dict entry, string icon)
    {
        AppUrl = DictionaryUtil.GetDictStringByKey(entry, "AppURL");
        Node.Write("AppName", DictionaryUtil.GetDictStringByKey(entry, "AppName"));
        Node.Write("AppDesc", DictionaryUtil.GetDictStringByKey(entry, "AppDesc"));
        MonoFun.FindImageAndSetTexture(Node, "Icon", icon);
    }

    protected override void OnClick() => Device.Current.OpenUrl(AppUrl);
}

/// <summary>A picture over the whole screen; it leads to its game's page.</summary>
public sealed class InterstitialAdGO : Component
{
    string AppURL = "";

    protected override void Created()
    {
        Node.OnTap("FullButton", () => Device.Current.OpenUrl(AppURL));
        Node.OnTap("BtnClose", () => Fade.Out(Node));
    }

    public void ShowFullImage(string image, string appURL)
    {
        AppURL = appURL;
        Fade.In(Node);
        MonoFun.FindImageAndSetTexture(Node, "FullButton", image);
    }
}
