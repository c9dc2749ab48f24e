/*
 * Audits a machine description against a scene and checks that jackpots the scene can't show are
 * named in the problems found. The test copies the files it needs into a temporary folder, edits
 * the description there by plain text replacement, and hands that folder to SceneAudit, so the
 * real content stays as it is.
 */
using Engine.Files;
using Engine.Screens;
using Game.Slots.Design;
using Game.Slots.Runtime;

namespace Game.Tests.Slots;

public sealed class SceneAuditTests : GameFixture
{
    /// <summary>
    /// Fantail Gala with a jackpot above its grand one, on its own scene and on one that has none.
    /// </summary>
    [Theory]
    [InlineData("FantailGala", "the jackpot Mini has no plate", "the jackpot Ultra is announced as jackpots/grand")]
    [InlineData("OrchardRiot", "its rules win a jackpot, but it has no OnJackpotProcess")]
    public void A_jackpot_that_the_scene_does_not_show_is_named(string scene, params string[] lacks)
    {
        const string jackpots = "\"jackpots\": [";
        var (machines, folder) = (Path.Combine(Content.Root, "machines"), Directory.CreateTempSubdirectory("audit-"));
        folder.CreateSubdirectory("made");
        foreach (var file in new[] { "lines.json", "made/fantail-gala.json" })
            File.Copy(Path.Combine(machines, file), Path.Combine(folder.FullName, file));
        // Both replacements need the exact text: where it isn't found, the copy stays unchanged
        // and an expected problem is missing. Ultra goes in as the first jackpot.
        var description = File.ReadAllText(Path.Combine(machines, "fantail-gala.json"))
            .Replace("\"FantailGala\"", $"\"{scene}\"", StringComparison.Ordinal)
            .Replace(jackpots, jackpots + """{ "name": "Ultra", "pool": 4000 }, """, StringComparison.Ordinal);
        File.WriteAllText(Path.Combine(folder.FullName, "fantail-gala.json"), description);
        var problems = SceneAudit.Problems(new(folder.FullName), "fantail-gala", ScreenLibrary.Of(Stage));
        folder.Delete(recursive: true);
        Assert.All(lacks, lack =>
            Assert.Contains(problems, problem => problem.Contains(lack, StringComparison.Ordinal)));
    }
}
