using Engine.Files;

namespace Support.Samples;

/// <summary>Screens with made-up data for trying out looks. They lie beside their classes and aren't shipped.</summary>
public static class SampleScreens
{
    const string Title = "tests/Support/Samples/screens";

    static readonly Lazy<Vocabulary> Words = new(static () =>
    {
        GameAssemblies.Load();
        return new Vocabulary().Add(Vocabulary.Standard).Add(typeof(Spare.Lists.ScrollContainer).Assembly)
            .Add(typeof(SampleScreens).Assembly);
    });

    public static string Folder => Path.GetFullPath(Path.Combine(Content.Root, "..", Title));

    /// <summary>The game's screens together with the samples.</summary>
    public static ScreenLibrary Open() =>
        new(Words.Value, (Content.File("screens"), "content/screens"), (Folder, Title));
}
