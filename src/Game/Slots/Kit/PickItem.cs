using Engine.Controls;
using Engine.Graphics;

namespace Game.Slots.Kit;

/// <summary>What a pick shows: its words, and a picture over them.</summary>
public readonly record struct PickPrize(string Text, string Picture = "");

/// <summary>One thing to open. Its clips are "closed", "open", "opened", "missed" and "win".</summary>
public class PickItem : PlayAnimatorMono
{
    public Label? text;
    public Image? picture;

    string? _usual;

    /// <summary>What it has shown; nothing while it is closed.</summary>
    public PickPrize? Prize { get; private set; }

    public Button Button => Node.GetOrAdd<Button>();

    public void Close()
    {
        Prize = null;
        PlayAnimation("closed");
    }

    public void Reveal(PickPrize prize, string trigger = "open")
    {
        Prize = prize;
        _usual ??= picture?.Picture;
        MonoFun.SetTextWithEmpty_text(text, prize.Text);
        MonoFun.SetImage_Texture(picture, prize.Picture != "" ? prize.Picture : _usual);
        PlayAnimation(trigger);
    }
}
