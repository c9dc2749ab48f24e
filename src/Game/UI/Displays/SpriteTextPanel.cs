using Engine.Graphics;

namespace Game.UI.Displays;

/// <summary>A number in picture digits. Its label says how large they are and to which side they keep.</summary>
public class SpriteTextPanel : Component
{
    /// <summary>The sheet of glyphs, such as "jiesuan_5".</summary>
    public string sheet = "jiesuan_3";

    [Set]
    public string text
    {
        get;
        set
        {
            field = value;
            if (Running) Write();
        }
    } = "";

    protected override void Created() => Write();

    public void RelayoutPanel(string coinsCount) => text = coinsCount;

    void Write() => MonoFun.SetTextWithEmpty_text(Get<Label>(), Utilities.SpriteAssetFontAdapter(text, sheet));
}
