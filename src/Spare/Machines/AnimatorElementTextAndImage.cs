/*
 * Fills in an animation once the base class has loaded it: the coins' text goes into its mesh
 * text, rs[0] picks the pictures and rs[1] the lines to switch on. LoadAnimation sets the text at
 * once and leaves the rest to two later callbacks, so rs is read when those run. An empty coins
 * text skips all three. A win animation hides the fixed reel's picture, and stopping or pausing
 * shows it again.
 */
using System.Globalization;

namespace Spare.Machines;

/// <summary>Its animation shows value, pictures and lines that the machine has worked out.</summary>
public class AnimatorElementTextAndImage : AnimatorElement
{
    const int NoPicture = 8;

    /// <summary>First the pictures, then the lines, as "[1,8,0]".</summary>
    public List<string> rs { get; set; } = [];

    /// <summary>The cell of the fixed reel that lies over this one; its picture makes room for a win.</summary>
    public BaseSymbolElement? FixedElement { get; set; }

    public override void PlayAnimation(string animationId)
    {
        if (animationId is nameof(AnimationState.WinLowCoins) or nameof(AnimationState.WinHighCoins)) ShowFixed(false);
        base.PlayAnimation(animationId);
    }

    public override void StopAnimation()
    {
        base.StopAnimation();
        ShowFixed(true);
    }

    public override void PauseAnimation()
    {
        base.PauseAnimation();
        ShowFixed(true);
    }

    public override void LoadAnimation()
    {
        base.LoadAnimation();
        if (AnimationGO is not { } made || CoinsText is not { } coins) return;
        coins.Node.ActiveSelf = false;
        if (coins.Text == "") return;
        MonoFun.FindMeshTextAndSetText(made, "Animation/JiesuanTB/JiesuanBG/Text/", coins.Text);
        var parts = made.Get<SymbolImageAndTextEvent>("Animation/");
        this.After(1, () => ChangeSymbolImage(parts));
        this.After(2, () => ChangeSymbolLine(parts));
    }

    /// <summary>
    /// With "[1,8,0]" in rs[0] the first picture takes sprite 1, the second is hidden and the third
    /// takes sprite 0. Another number outside the sprites leaves its picture as it was.
    /// </summary>
    public void ChangeSymbolImage(SymbolImageAndTextEvent? parts)
    {
        if (!parts.Exists() || rs.Count == 0) return;
        var indexes = Indexes(rs[0]);
        for (var i = 0; i < indexes.Count && i < parts.rawImages.Count; i++)
        {
            if (indexes[i] == NoPicture) parts.rawImages[i].Enabled = false;
            else if (indexes[i] >= 0 && indexes[i] < parts.sprites.Count)
                parts.rawImages[i].Picture = parts.sprites[indexes[i]];
        }
    }

    /// <summary>
    /// A number that has no line image ends the loop; the lines before it stay on.
    /// </summary>
    public void ChangeSymbolLine(SymbolImageAndTextEvent? parts)
    {
        if (!parts.Exists() || rs.Count < 2) return;
        foreach (var line in Indexes(rs[1]))
        {
            if (line < 0 || line >= parts.lineImages.Count) return;
            parts.lineImages[line].Node.ActiveSelf = true;
        }
    }

    /// <summary>
    /// Turns "[1,8,0]" into 1, 8 and 0, and "[]" into an empty list; a part that is no whole number
    /// throws.
    /// </summary>
    static List<int> Indexes(string text) =>
        [.. text.Split(['[', ']', ','], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(i => int.Parse(i, CultureInfo.InvariantCulture))];

    void ShowFixed(bool shown)
    {
        if (FixedElement?.staticImage is { } image) image.Enabled = shown;
    }
}
