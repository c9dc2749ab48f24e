using Spare.Displays;

namespace Support.Samples.Gallery;

/// <summary>Tells which picture has come last.</summary>
public sealed class SpareEar : LoadResourceMono
{
    public override void OnLoadSpriteResourceSuccessMsg(string url, string sprite) =>
        MonoFun.FindTextAndSetText(Node, "", $"{url} has come");
}
