using Engine.Files;
using Engine.Screens;

namespace Dev.Screens;

/// <summary>The source tree's own content, with every class that its screens may name.</summary>
static class Workshop
{
    public static ScreenLibrary Open()
    {
        Content.Root = Path.GetFullPath("content");
        foreach (var name in new[] { "Game", "Themes" }) Vocabulary.Standard.Add(System.Reflection.Assembly.Load(name));
        return new(Content.File("screens"), Vocabulary.Standard, "content/screens");
    }
}
