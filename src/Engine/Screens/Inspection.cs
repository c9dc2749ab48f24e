using Engine.Animation;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>
/// A component that can tell, on its finished tree and without a running stage, what is wrong with its values.
/// </summary>
public interface IInspected
{
    IEnumerable<string> Mistakes();
}

/// <summary>Names that nothing goes by: children, styles, pictures, palettes, clips and their calls.</summary>
static class Inspection
{
    /// <summary>The member whose value is wrong, if it is a single one, and what is wrong.</summary>
    public static IEnumerable<(string Member, string Text)> Of(Component component, ClipLibrary clips)
    {
        foreach (var missing in ChildFields.Fill(component))
            yield return ("", $"{component.GetType().Name} misses {missing}");
        IEnumerable<(string Member, string? Text)> more = component switch
        {
            Image image => [("Picture", Picture(image.Picture)), ("Style", Shape(image.Style)),
                ("Palette", Palette(image.Palette))],
            Tiles tiles => [("Style", Shape(tiles.Style)),
                .. tiles.Palette.Split(';').Select(name => ("Palette", Palette(name)))],
            Motes motes => [("Style", Shape(motes.Style)), ("Picture", Picture(motes.Picture)),
                ("Palette", Palette(motes.Palette))],
            Ribbon ribbon => [("Style", Shape(ribbon.Style)), ("Palette", Palette(ribbon.Palette))],
            Rays rays => [("Palette", Palette(rays.Palette))],
            ArcText arc => [("Style", Text(arc.Style))],
            Particles particles => [("Picture", Picture(particles.Picture))],
            Label label => [("Style", Text(label.Style)), ("Palette", Palette(label.Palette))],
            Animator animator => animator.Check(clips).Select(text => ("", (string?)text)),
            IInspected inspected => inspected.Mistakes().Select(text => ("", (string?)text)),
            _ => [],
        };
        foreach (var (member, text) in more)
            if (text != null) yield return (member, text);
    }

    static string? Picture(string name) => name == "" || Pictures.Find(name) != null ? null : $"no picture '{name}'";
    static string? Shape(string name) => name == "" ? null : Known("shape", name, Styles.Game.Shapes.Keys);
    static string? Text(string name) => name.Split('@') is [var style, var font]
        ? Text(style) ?? (font == "" ? null : Known("font", font, Fonts.Names))
        : Known("text style", name, Styles.Game.Texts.Keys);
    static string? Palette(string name) =>
        name == "" || name.Contains('/') ? null : Known("palette", name, Styles.Game.Palettes.Keys);

    static string? Known(string kind, string name, IEnumerable<string> known) =>
        known.Contains(name) ? null : $"no {kind} '{name}'{Vocabulary.Near(name, known)}";
}
