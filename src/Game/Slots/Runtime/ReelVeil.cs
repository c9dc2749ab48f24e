using Engine.Animation;
using Engine.Graphics;

namespace Game.Slots.Runtime;

/// <summary>
/// While it is shown, the reels sink into the machine's colour. They are tinted: a dark cover turns pale ones gray.
/// </summary>
public sealed class ReelVeil : Component
{
    public Node? reels;
    public string palette = "";

    Motion? _fading;

    /// <summary>Cells that shone over the veil, and don't fade with the others as it goes.</summary>
    Group[] _bright = [];

    protected override void Shown()
    {
        var colours = Styles.Game.Palette(palette);
        var pale = colours.ReelMiddle.R + colours.ReelMiddle.G + colours.ReelMiddle.B > 1.8f;
        var dim = pale
            ? Colour.Lerp(Colour.Lerp(colours.Deep, colours.Main, 0.38f), Colour.White, 0.09f)
            : Colour.Lerp(new(0.36f, 0.36f, 0.42f), colours.Main, 0.22f);
        if (reels?.GetOrAdd<Group>() is not { } group) return;
        Fade(group, dim, 0.15f);
    }

    protected override void Hidden()
    {
        // The next spin draws the reels back meanwhile.
        if (reels.Living()?.Get<Group>() is not { } group) return;
        Fade(group, Colour.White, 0.1f);
        _bright = [.. group.Node.GetAllBelow<BaseSymbolElement>().Where(cell => cell.AnimationGO is { Active: true })
            .Select(cell => cell.Node.GetOrAdd<Group>())];
    }

    void Fade(Group group, Colour to, float seconds)
    {
        _fading?.Kill();
        foreach (var cell in _bright) cell.Colour = Colour.White;
        _bright = [];
        var from = group.Colour;
        _fading = Tween.Run(0f, 1f, seconds, part =>
        {
            var now = group.Colour = Colour.Lerp(from, to, part);
            foreach (var cell in _bright) cell.Colour = new(1 / now.R, 1 / now.G, 1 / now.B);
        }, owner: group);
    }
}
