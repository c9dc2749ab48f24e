/*
 * Walks through the gallery page by page and takes a picture of each, then opens its dialogs in
 * turn. In between it compares the words on the gallery's labels with the source files on disk, so
 * a new part that isn't shown there makes the story fail.
 */
using Engine.Files;
using Engine.Graphics;
using Engine.Screens;
using Game.UI;
using Support.Samples;

namespace Game.Tests.UI;

/// <summary>Shows every part of src/Spare at work: the pages of its gallery, and the dialogs that they open.</summary>
public sealed class SparePartsStory : StoryTest
{
    static readonly string Sources = Path.GetFullPath(Path.Combine(Content.Root, "../src/Spare"));

    protected override void Play(PlayedGame game)
    {
        // Set before the gallery is loaded, so that its screens are looked up among the samples.
        game.Stage.SetService(SampleScreens.Open());
        var gallery = Scenes.Of(game.Stage).Current!.Add(Templates.Load("SpareGallery")!);
        game.Wait(2.5);
        game.Picture("Lists");
        foreach (var page in new[] { "Tabs", "Displays", "Effects", "Machines", "Tools" })
        {
            game.Click("Tabs/Spare" + page);
            game.Wait(2.5);
            game.Picture(page);
        }
        game.Click("Tabs/SpareDialogs");
        game.Click("Tip/Button");
        game.Click("Masked/Button");
        game.Wait(1);
        game.Picture("Dialogs");
        // Labels are cut at spaces, commas and line breaks, so a file's name must stand there as a
        // whole word.
        var names = gallery.GetAllBelow<Label>()
            .SelectMany(static label => label.Text.Split([' ', ',', '\n'])).ToHashSet();
        // Looks one folder deep and skips build output. Files directly in the root aren't asked
        // for.
        var missing = Directory.GetDirectories(Sources)
            .Where(static folder => Path.GetFileName(folder) is not ("obj" or "bin"))
            .SelectMany(static folder => Directory.GetFiles(folder, "*.cs"))
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(name => !names.Contains(name)).ToList();
        Assert.True(missing.Count == 0, "The gallery lacks " + string.Join(", ", missing));

        foreach (var dialog in new[] { "Growing", "Parts", "Machine", "Coins", "Paytable" })
        {
            game.Click(dialog + "/Open");
            game.Wait(1);
            game.Picture(dialog);
            // The next button lies on the page below, so the dialog has to go first.
            game.CloseDialogs();
        }
        game.Click("Adverts/Open");
        game.Wait(1);
        game.Picture("Adverts");
        game.Click("MoreGames/BtnClose");
    }
}
