using Engine.Files;
using Engine.Screens;

namespace Dev.Screens;

/// <summary>The source tree's own content, with every class that its screens may name.</summary>
static class Workshop
{
    public static ScreenLibrary Open()
    {
        Content.Root = Path.GetFullPath("content");
        return Support.Samples.SampleScreens.Open();
    }
}
