using Engine.Graphics;

namespace Game.Slots.Panels;

/// <summary>The picture of another player in a tip.</summary>
static class WinnerFace
{
    const string Default = "Avatar_1", Unknown = "1f60e";

    public static void Show(Image? image, string? url)
    {
        var name = string.IsNullOrEmpty(url) ? Default : url;
        MonoFun.SetImage_Texture(image, Pictures.Find(name) != null ? name : Unknown);
    }
}
