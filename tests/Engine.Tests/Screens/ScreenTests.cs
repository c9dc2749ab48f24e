/*
 * Checks how screens written as XML become trees of nodes and components, and how scenes made from
 * them replace one another. Library writes the given texts into a temporary folder and opens a
 * ScreenLibrary on it, with the component classes nested here as its vocabulary. Build then makes
 * a tree that is not on the stage; its Created hooks run when a test or Scenes adds it there.
 * Problems reach _errors through the stage's OnError, or come back directly from Check.
 */
using System.Numerics;
using Engine.Objects;
using Engine.Screens;

namespace Engine.Tests.Screens;

public sealed class ScreenTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each gets its own folder, stage and error
    /// list.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("screens").FullName;
    readonly Stage _stage = new(seed: 1);
    readonly List<string> _errors = [];

    public ScreenTests() => _stage.OnError = (e, _) => _errors.Add(e.Message);

    public void Dispose()
    {
        _stage.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    public enum Mood { Calm, Wild }

    /// <summary>
    /// Has a member of each kind that the markup must convert: text, number, enum, vector, array,
    /// node and a list of components. The public fields can be set as they are, while the property
    /// carries a Set mark.
    /// </summary>
    public class Words : Component
    {
        [Set] public string Text { get; set; } = "";
        public int Size = 20;
        public Mood Mood;
        public Vector2 Lean;
        public float[] Steps = [];
        public Node? Target;
        public List<Words> Friends = [];
    }

    public sealed class Knob : Component
    {
        public string Style = "plain";
    }

    /// <summary>
    /// The Child members are filled from their paths before Created runs, so Seen can record them
    /// there: the title's text, the number of Words in the panel and whether the absent node stayed
    /// null.
    /// </summary>
    public class Shop : Component
    {
        [Child("Panel/Title")] protected Words title = null!;
        [Child("Panel")] Words[] all = null!;
        [Child("Panel/None")] Node? none = null;
        public string Seen = "";

        protected override void Created() => Seen = $"{title.Text} {all.Length} {none == null}";
    }

    /// <summary>
    /// Adds nothing of its own and so shows that the private Child fields of a base class are
    /// filled as well.
    /// </summary>
    public sealed class BigShop : Shop;

    public sealed class LoudWords : Words;

    /// <summary>
    /// Asks for a child that no screen here has, so that waking it brings a report.
    /// </summary>
    public sealed class Lost : Component
    {
        [Child("Nowhere")] Knob knob = null!;
        public bool Has => knob != null;
    }

    /// <summary>
    /// A name may hold a folder, which is created on the way. Screens are still asked for by the
    /// last part: "base/Offer" is extended as "Offer".
    /// </summary>
    ScreenLibrary Library(params (string Name, string Text)[] files)
    {
        foreach (var (name, text) in files)
        {
            var path = Path.Combine(_folder, name + ".xml");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        return new(_folder, new Vocabulary().Add(typeof(ScreenTests).Assembly));
    }

    [Fact]
    public void A_screen_overrides_its_base_and_fills_typed_children()
    {
        var library = Library(
            ("base/Offer", """
                <Dialog class="Shop">
                  <Node path="Panel" box="190,120,900,520">
                    <Words path="Title" width="400" height="50" Size="9" steps="1; 2.5" mood="wild"
                      lean="1,-2">BASE</Words>
                    <Words path="Foot" friends="Panel/Title; Panel/Foot" target="Panel"/>
                  </Node>
                </Dialog>
                """),
            ("Sale", """
                <Dialog class="BigShop" extends="Offer">
                  <Words path="Panel/Title" at="450,60">PIGGY
                      SALE</Words>
                  <Knob path="Panel/Foot" style="buy"/>
                  <Knob path="Panel/Deep/Er" before="Foot"/>
                </Dialog>
                """));
        var sale = library.Build("Sale")!;
        Assert.Empty(_errors);
        // Still empty, because Created does not run until the tree joins the stage.
        Assert.Equal("", sale.Get<Shop>()!.Seen);
        _stage.Root.Add(sale);
        // The line break and indent inside the text shrink to one blank. One Words is counted,
        // since the Foot of the base has become a Knob.
        Assert.Equal("PIGGY SALE 1 True", Assert.IsType<BigShop>(sale.Get<Shop>()).Seen);
        var title = sale.Get<Words>("Panel/Title")!;
        // Sale replaces the text and place of the title alone; size, mood and lean come from
        // Offer. Names and enum values match whatever their case.
        Assert.Equal((9, Mood.Wild, new Vector2(1, -2)), (title.Size, title.Mood, title.Lean));
        Assert.Equal([1, 2.5f], title.Steps);
        // The middle at 450, 60 in a panel whose own middle is 450, 260.
        Assert.Equal(new Vector2(0, 200), title.Node.LocalPosition);
        Assert.Equal(new Vector2(400, 50), title.Node.Size);
        // Another element at the same path leaves nothing of the old one's looks.
        Assert.Null(sale.Get<Words>("Panel/Foot"));
        Assert.Equal("buy", sale.Get<Knob>("Panel/Foot")!.Style);
        // The step "Deep" is made although no element describes it. Nodes without a box fill their
        // parent, so the panel's 900 by 520 passes through both.
        Assert.Equal(new Vector2(900, 520), sale.Find("Panel/Deep/Er")!.Size);

        var offer = library.Build("Offer")!;
        // The paths in friends and target count from the root of the screen. Copying must turn all
        // three references to the copy's own nodes, which the lines below check.
        var foot = Copy.Of(offer).Get<Words>("Panel/Foot")!;
        Assert.Equal("BASE", foot.Friends[0].Text);
        Assert.Same(foot, foot.Friends[1]);
        Assert.Same(foot.Node.Parent, foot.Target);
    }

    [Fact]
    public void A_screen_may_let_its_user_name_a_part()
    {
        // Takes declares the values a part accepts with their defaults, and braces put them in. An
        // extending screen can give a new default, here the name of a part followed by a colon and
        // that part's own values.
        var library = Library(
            ("Plate", """<Part><Takes text="?"/><Words path="Text" text="{text}"/></Part>"""),
            ("Frame", """<Panel><Takes inside=""/><Node path="Inside" is="{inside}"/></Panel>"""),
            ("Filled", """<Panel extends="Frame"><Takes inside="Plate:text=ONE"/></Panel>"""),
            ("Wrong", """<Panel extends="Frame"><Takes inside="Platter"/></Panel>"""));
        Assert.Equal("ONE", library.Build("Filled")!.Get<Words>("Inside/Text")!.Text);
        // An empty name in "is" leaves a plain node without children and is no mistake.
        Assert.Empty(library.Build("Frame")!.Find("Inside")!.Children);
        Assert.Empty(_errors);
        library.Build("Wrong");
        Assert.Contains("no part 'Platter'", Assert.Single(_errors).ToString());
    }

    [Fact]
    public void Parts_take_values_and_may_be_overridden_inside()
    {
        // The empty defaults matter: an empty style leaves the Knob at its own "plain", and an
        // empty icon makes the "if" drop the Icon node.
        var library = Library(
            ("Plate", """
                <Part width="100" height="40" components="Knob" style="{style}">
                  <Takes text="?" style="" icon=""/>
                  <Words path="Text" text="{text}" box="10,0,80,40"/>
                  <Words path="Icon" if="{icon}" text="{icon}" target="Text"/>
                </Part>
                """),
            ("Row", """
                <Panel>
                  <Plate path="A" at="50,20">ONE</Plate>
                  <Plate path="B" style="gold" icon="coin"><Words path="Text" Mood="wild"/></Plate>
                  <Plate width="200"/>
                </Panel>
                """));
        var row = library.Build("Row")!;
        Assert.Empty(_errors);
        // An element without a path is named after itself.
        Assert.Equal(["A", "B", "Plate"], row.Children.Select(c => c.Name));
        // The text inside an element becomes the part's text value; without one the default "?" is
        // used. B has an element inside it instead, which changes the mood of its Text and not the
        // words.
        Assert.Equal(["ONE", "?", "?"], row.Children.Select(c => c.Get<Words>("Text")!.Text));
        Assert.Equal(["plain", "gold", "plain"], row.Children.Select(c => c.Get<Knob>()!.Style));
        Assert.Equal(Mood.Wild, row.Get<Words>("B/Text")!.Mood);
        Assert.Equal(new Vector2(100, 40), row.Find("A")!.Size);
        // A wider plate keeps its text in the middle, where it was drawn.
        Assert.Equal(Vector2.Zero, row.Find("Plate/Text")!.LocalPosition);
        Assert.Null(row.Find("A/Icon"));
        // A path inside a part counts from the part's root, so "Text" means B/Text here and not a
        // child of the row.
        Assert.Same(row.Find("B/Text"), row.Get<Words>("B/Icon")!.Target);
    }

    [Fact]
    public void A_part_that_extends_a_dialog_keeps_what_the_dialog_has_set()
    {
        // Prize extends a dialog but is itself used both as an element within Wheel and as the
        // base of Letter. The style set in Base must come through on both ways.
        var library = Library(
            ("Base", """<Dialog components="Knob" style="bold"/>"""),
            ("Prize", """<Part extends="Base" active="false"/>"""),
            ("Wheel", """<Dialog><Prize path="Panel"/></Dialog>"""),
            ("Letter", """<Dialog extends="Prize"/>"""));
        Assert.Equal("bold", library.Build("Wheel")!.Get<Knob>("Panel")!.Style);
        Assert.Equal("bold", library.Build("Letter")!.Get<Knob>()!.Style);
    }

    [Fact]
    public void A_derived_class_replaces_the_inherited_one_and_a_component_can_be_taken_off()
    {
        // LoudWords derives from Words, so it takes the place of the inherited component rather
        // than standing beside it, and takes over its size of 31. The minus sign removes the Knob.
        var library = Library(
            ("Plain", "<Panel><Node path='A' components='Words Knob' Words.size='31' style='gold'/></Panel>"),
            ("Own", "<Panel extends='Plain'><Node path='A' components='LoudWords -Knob'/></Panel>"));
        var only = Assert.Single(library.Build("Own")!.Find("A")!.Components);
        Assert.Equal(31, Assert.IsType<LoudWords>(only).Size);
        Assert.Empty(_errors);
    }

    /// <summary>
    /// A row holds a faulty screen and the start of its report, which begins with the line number.
    /// The line breaks in the texts put the mistake on a known line.
    /// </summary>
    [Theory]
    [InlineData("<Dialog>\n<Words path='A' sise='3'/></Dialog>", "2: Words: no member 'sise' (did you mean 'Size'?)")]
    [InlineData("<Dialog>\n<Wurds path='A'/></Dialog>", "2: no class 'Wurds' (did you mean 'Words'?)")]
    [InlineData("<Dialog class='Lost'/>", "1: Lost misses Knob at 'Nowhere'")]
    [InlineData("<Dialog extends='Ofer'/>", "1: no screen 'Ofer' to extend (did you mean 'Offer'?)")]
    [InlineData("<Dialog extends='Offer'>\n<Words path='Titel'/><Node path='Time2'/></Dialog>",
        "2: 'Titel' is new here (did you mean 'Title'?)")]
    [InlineData("<Dialog>\n<Words target='B'/></Dialog>", "2: no node 'B'")]
    [InlineData("<Dialog>\n<Words friends='Words'/><Words Mood='mad'/></Dialog>",
        "2: Mood: 'mad' is none of Calm, Wild")]
    [InlineData("<Dialog>\n<Node box='1,2,3'/></Dialog>", "2: box=\"1,2,3\" should be 4 numbers")]
    [InlineData("<Dialog>\n<Node path='A'/>\n<Node path='A/'/></Dialog>", "3: 'A/' stands here twice")]
    [InlineData("<Dialog>text</Dialog>", "1: 'Bad' holds a text but is no element that shows one")]
    [InlineData("<Dialog>\n<Bad/></Dialog>", "2: 'Bad' holds itself")]
    [InlineData("<Dialog>\n<Words></Dialog>", "2: The 'Words' start tag")]
    public void A_mistake_is_named_with_its_place(string text, string message)
    {
        // Offer is there to be extended and to supply near misses: "Titel" is close enough to
        // "Title" for a hint, while "Time2" beside "Time1" draws no complaint.
        var library = Library(("Bad", text), ("Offer", "<Dialog><Node path='Title'/><Node path='Time1'/></Dialog>"));
        var problem = Assert.Single(library.Check("Bad"));
        Assert.StartsWith($"{Path.GetFileName(_folder)}/Bad.xml:{message}", problem.ToString());
        // A running game hears of it once, but hears of it; what a class misses is said when it wakes.
        library.Build("Bad");
        library.Build("Bad");
        // Two builds give one report. A missing child gives none here, because the tree is never
        // put on the stage and so does not wake.
        Assert.Equal(message.Contains("misses") ? 0 : 1, _errors.Count);
    }

    [Fact]
    public void A_scene_wakes_when_it_is_let_and_the_old_one_goes()
    {
        var scenes = new Scenes(_stage,
            Library(("One", "<Scene><Words path='Pet'/></Scene>"), ("Two", "<Scene class='Lost'/>")));
        var heard = new List<string>();
        _stage.Bus.Listen<string>(Scenes.LoadedMessage, heard.Add);
        scenes.Load("One");
        _stage.Advance(0.1);
        var one = scenes.Current!;
        var pet = one.Find("Pet")!;
        // Keep lets the node outlive its scene, which the check after the change relies on.
        scenes.Keep(pet);
        var load = scenes.Load("Two", hold: true);
        _stage.Advance(1);
        // A held load stops at 0.9 with the old scene still current, however much time passes.
        Assert.Equal((0.9f, false, "One"), (load.Progress, load.Done, scenes.Name));
        // Two holds a Lost, which would report its missing child on waking; no error means it has
        // not woken yet.
        Assert.Empty(_errors);
        load.Allow = true;
        _stage.Step();
        Assert.Equal((1f, "Two", true, false), (load.Progress, scenes.Name, pet.Exists(), one.Exists()));
        Assert.Equal(["One", "Two"], heard);
        // The order within the condition counts: the load is started, then time moves on, and
        // after that the failure can be seen. The scene that was there stays.
        Assert.True(scenes.Load("None") is var none && Advanced() && none.Failed && scenes.Name == "Two");

        bool Advanced()
        {
            _stage.Advance(0.1);
            return true;
        }
    }

    [Fact]
    public void Hundreds_of_nodes_are_built_in_no_time()
    {
        var cells = string.Concat(Enumerable.Range(0, 500)
            .Select(i => $"<Words path='Cell{i}' width='{i}' Mood='wild'>{i}</Words>"));
        var library = Library(("Many", $"<Panel>{cells}</Panel>"));
        // Built once without the clock, so that costs of the first run, such as JIT compiling,
        // stay out of the measured tries.
        library.Build("Many");
        // One undisturbed try is enough: a busy computer spoils many.
        Assert.Contains(Enumerable.Range(0, 500), _ =>
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            library.Build("Many");
            return watch.Elapsed.TotalMilliseconds < 5;
        });
    }
}
