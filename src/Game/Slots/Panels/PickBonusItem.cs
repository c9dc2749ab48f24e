using Engine.Graphics;
using Game.Slots.Kit;

namespace Game.Slots.Panels;

/// <summary>One suitcase of the <see cref="PickBonusDialog"/>. Its label lies under its lid.</summary>
public class PickBonusItem : PickItem
{
    public const string PlayBonusAnimation = nameof(PlayBonusAnimation), ChangeBonusText = nameof(ChangeBonusText);

    Image Band => text!.Node.Parent!.Get<Image>()!;

    protected override void Created()
    {
        base.Created();
        Listen<string, string>(PlayBonusAnimation, (sender, trigger) =>
        {
            if (sender != Node.Name) PlayAnimation(trigger);
        });
        Listen<string, string, string, string>(ChangeBonusText, OnChangeBonusText);
    }

    public void SetButtonClick(Action callBack) => Button.Clicked.Add(() =>
    {
        if (!Button.Enabled) return;
        Button.Enabled = false;
        callBack();
        PlayAnimation("open");
        this.After(1, () => Stage.Bus.Send(PlayBonusAnimation, Node.Name, "disable"));
    });

    /// <summary>Takes the prize; the suitcase that held it gets what this one held.</summary>
    /// <param name="font">The palette of the label's band.</param>
    public void SetText(string words, string font)
    {
        var (oldText, oldFont) = (text!.Text, Band.Palette);
        (text.Text, Band.Palette) = (words, font);
        Stage.Bus.Send(ChangeBonusText, Node.Name, oldText, words, oldFont);
    }

    void OnChangeBonusText(string sender, string oldText, string newText, string oldFont)
    {
        if (sender == Node.Name) return;
        Button.Enabled = false;
        if (text!.Text == newText) (text.Text, Band.Palette) = (oldText, oldFont);
    }
}
