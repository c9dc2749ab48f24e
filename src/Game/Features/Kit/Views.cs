namespace Game.Features.Kit;

/// <summary>Short ways to fill an event's screen. A path that leads nowhere is passed over.</summary>
public static class Views
{
    public static void Write(this Node node, string path, object text) =>
        MonoFun.FindTextAndSetText(node, path, text is long n ? Utilities.ThousandSeparatorNumber(n) : text.ToString());

    public static void Switch(this Node node, string path, bool on) =>
        MonoFun.FindSceneObjectAndSetActive(node, path, on);

    public static void OnTap(this Node node, string path, Action tapped) =>
        MonoFun.FindButtonAndSetOnClick(node, path, tapped);
}
