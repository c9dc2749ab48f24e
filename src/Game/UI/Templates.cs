using System.Runtime.CompilerServices;
using Engine.Screens;

namespace Game.UI;

/// <summary>The object templates that come with the game: its screen files.</summary>
public static class Templates
{
    /// <summary>Screen files may name the game's components.</summary>
    [ModuleInitializer]
    internal static void Register() => Vocabulary.Standard.Add(typeof(Templates).Assembly);

    /// <summary>A new tree that hangs nowhere yet, or nothing when there is no such file.</summary>
    /// <param name="path">Such as "Dialog/ShopDialog": the folders only group, the last name counts.</param>
    public static Node? Load(string path) =>
        ScreenLibrary.Of(Stage.Current).Build(path[(path.TrimEnd('/').LastIndexOf('/') + 1)..].TrimEnd('/'));

    public static bool Has(string name) => ScreenLibrary.Of(Stage.Current).Has(name);
}
