using Engine.Animation;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>A component that can tell, on its finished tree and without a running stage, what is wrong with its values.</summary>
public interface IInspected
{
    IEnumerable<string> Mistakes();
}

/// <summary>Names that nothing goes by: children, styles, pictures, palettes, clips and their calls.</summary>
static class Inspection
{
    public static IEnumerable<string> Of(Component component, ClipLibrary clips)
    {
        foreach (var missing in ChildFields.Fill(component)) yield return $"{component.GetType().Name} misses {missing}";
        var more = component switch
        {
            Image image => [Picture(image.Picture), Shape(image.Style), Palette(image.Palette)],
            Ribbon ribbon => [Shape(ribbon.Style)],
            Particles particles => [Picture(particles.Picture)],
            Label label => [Text(label.Style), Palette(label.Palette)],
            Animator animator => animator.Check(clips),
            IInspected inspected => inspected.Mistakes(),
            _ => (IEnumerable<string?>)[],
        };
        foreach (var mistake in more)
            if (mistake != null) yield return mistake;
    }

    static string? Picture(string name) => name == "" || Pictures.Find(name) != null ? null : $"no picture '{name}'";
    static string? Shape(string name) => name == "" ? null : Known("shape", name, Styles.Game.Shapes.Keys);
    static string? Text(string name) => Known("text style", name, Styles.Game.Texts.Keys);
    static string? Palette(string name) => name == "" || name.Contains('/') ? null : Known("palette", name, Styles.Game.Palettes.Keys);

    static string? Known(string kind, string name, IEnumerable<string> known) =>
        known.Contains(name) ? null : $"no {kind} '{name}'{Vocabulary.Near(name, known)}";
}
