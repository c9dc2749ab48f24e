/*
 * Tests the inspector, which looks at one built screen, and the tour, which plays stories and
 * gathers their flaws. The first theory writes a small dialog to disk, builds it through a library
 * that also knows the real screens, and inspects it after one step of the stage. The second plays
 * a story that goes wrong in a chosen way and reads the tour's flaws and its list of unseen
 * screens.
 */
using Engine.Screens;
using Game.Dialogs;
using Support.Tours;

namespace Game.Tests.Screens;

/// <summary>The tour finds each kind of flaw that it promises to find, and leaves sound screens alone.</summary>
public sealed class TourTests : GameFixture
{
    /// <summary>
    /// Boxes are x, y, width and height. Upper covers 100 to 400 across and 100 to 140 down, Lower
    /// 110 to 410 and 104 to 144, so the two overlap almost wholly. The cases use them together.
    /// </summary>
    const string Upper = "<Text path='A' box='100,100,300,40'>Upper words</Text>",
        Lower = "<Text path='B' box='110,104,300,40'>Other words</Text>";

    /// <summary>
    /// An expected "" means that no flaw may be found. In those two cases the overlap does no harm:
    /// the Lid picture, drawn between the texts, covers the upper one, or the group around it has
    /// an alpha of 0. In the case of the missed button the node ends at 60, but its text runs from
    /// 42 to 82.
    /// </summary>
    [Theory]
    [InlineData("<Text path='A' box='0,0,40,30' minSize='20'>Far too many words</Text>", "A: the text is cut")]
    [InlineData("<Text path='A' box='0,0,90,30' wrap='true' fit='false'>Far too many words for two lines</Text>",
        "A: the text is cut")]
    [InlineData("<Mask path='M' box='0,0,60,40'><Text path='A' box='0,0,200,40'>Many words</Text></Mask>",
        "M/A: the text is cut")]
    [InlineData("<Text path='A' box='0,0,200,40' scale='0.3'>Words</Text>", "A: the text is too small")]
    [InlineData(Upper + Lower, "B: the text lies on that of A")]
    [InlineData("<Text path='A' box='1200,0,200,40'>Many words</Text>", "A: the text lies outside")]
    [InlineData("<Check path='A' box='1300,0,40,40'/>", "A: a control lies outside")]
    [InlineData("<Text path='A'>Win {{0}} coins</Text>", "A: a left-over")]
    [InlineData("<Text path='A'>NaN%</Text>", "A: a left-over")]
    [InlineData("<Text path='A'>1,200,000</Text>", "A: the file's sample text")]
    [InlineData("<Image path='A' picture='nothing-of-the-kind'/>", "A: a picture is missing")]
    [InlineData("<Button path='A' box='0,0,200,60'>OK</Button>", "A: nothing listens")]
    [InlineData("<Node path='A' box='0,0,200,60' components='Toggle Button TouchArea'>"
        + "<Text path='B' box='0,42,200,40'>COLLECT</Text></Node>", "A/B: a tap on the text misses its button")]
    [InlineData(Upper + "<Image path='Lid' box='90,90,400,80'/>" + Lower, "")]
    [InlineData("<Node path='N' components='Group' alpha='0'>" + Upper + "</Node>" + Lower, "")]
    public void A_flaw_is_named_with_its_screen_and_node(string nodes, string expected)
    {
        // The library reads screens from folders, so the sample has to be a real file. Its name,
        // Flawed, is what the flaw's text starts with.
        var folder = Directory.CreateTempSubdirectory("tour-tests").FullName;
        File.WriteAllText(Path.Combine(folder, "Flawed.xml"), $"<Dialog>{nodes}</Dialog>");
        var library = new ScreenLibrary(Vocabulary.Standard, (folder, "test"),
            (Engine.Files.Content.File("screens"), "screens"));
        var screen = Stage.Root.Add(library.Build("Flawed")!);
        // The screen is built by now and the file is no longer needed.
        Directory.Delete(folder, recursive: true);
        Stage.Step();

        var flaws = Inspector.Flaws(screen);
        // Single also proves that a sample raises no second flaw besides the one it was made for.
        if (expected == "") Assert.Empty(flaws);
        else Assert.StartsWith("Flawed: " + expected, Assert.Single(flaws).ToString());
    }

    /// <summary>
    /// InputFailedDialog is opened by the trap alone, so it counts as seen there and as unseen in
    /// the other cases. None of them opens ShopDialog, which has to stay among the unseen.
    /// </summary>
    [Theory]
    [InlineData("trap", "InputFailedDialog can't be left")]
    [InlineData("dialog", "no dialog Nowhere")]
    [InlineData("action", "no action Nowhere")]
    [InlineData("condition", "no condition Nowhere")]
    [InlineData("throws", "broken on purpose")]
    public void A_story_that_goes_wrong_is_a_flaw(string mishap, string expected)
    {
        var tour = new Tour();
        tour.Play([new Mishap(mishap)]);
        // Only flaws filed under the story's own name are counted, and there must be one.
        Assert.Contains(expected, Assert.Single(tour.Flaws, flaw => flaw.Screen == nameof(Mishap)).Detail);
        Assert.Contains("ShopDialog", tour.Unseen);
        Assert.Equal(mishap != "trap", tour.Unseen.Contains("InputFailedDialog"));
    }

    sealed class Mishap(string kind) : Story
    {
        protected override Seat Seat => Seat.Newcomer;

        protected override void Play(PlayedGame game)
        {
            // With its buttons disabled the dialog offers no way out, which CloseDialogs below
            // then runs into.
            if (kind == "trap")
                DialogManager.Open<InputFailedDialog>(null, dialog =>
                    dialog.Node.GetAllBelow<Engine.Controls.Button>().ForEach(button => button.Enabled = false));
            if (kind == "dialog") game.Do("OpenDialog", new() { ["DialogName"] = "Nowhere" });
            if (kind == "action") game.Do("Nowhere");
            if (kind == "condition") Game.Actions.Conditions.ConditionUnit.CreateConditionItem("Nowhere", true);
            // The exception comes when the stage runs the posted action, not from a statement of
            // Play itself.
            if (kind == "throws") game.Stage.Post(() => throw new InvalidOperationException("broken on purpose"));
            game.CloseDialogs();
        }
    }
}
