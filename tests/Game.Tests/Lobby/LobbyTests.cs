/*
 * Builds the lobby screen from a small handwritten configuration and checks how its cards look,
 * how they answer a tap and where the list stands after a rebuild. The constructor prepares the
 * bundle manifest and the input; Open then configures the game, runs the sign-up hook and adds the
 * lobby to the stage. Time passes only as the tests advance the stage. Entering a machine whose
 * bundle the manifest lacks logs an error, so tests that tap such a card take the errors and check
 * their text.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Engine.Screens;
using Game.Account;
using Game.Core;
using Game.Dialogs;
using Game.Lobby;
using Game.Resources;
using Game.Slots.Data;
using Game.Startup;

namespace Game.Tests.Lobby;

public class LobbyTests : GameFixture
{
    /// <summary>One machine for each state; "Dusk" has a bundle that isn't on the device.</summary>
    const string Machines = """
        {
          'SlotInfo': {
            'Dawn': {'Title': 'Dawn', 'Large': true}, 'Noon': {'Tag': 'HOT'}, 'Dusk': {},
            'Night': {'MiniVersion': '99.0'}, 'Moon': {}
          },
          'SlotOrder': ['Dawn', 'Noon', 'Dusk', 'Night', 'Moon'], 'UnlockLevel': [1, 7, 1, 1, 50],
          'NewMachine': {'MachineName': 'Moon'}, 'GroupConfig': {'daily': true}
        }
        """;

    readonly InputService _input;
    /// <summary>
    /// Null until Open has run, so a test calls Open before it looks for a card.
    /// </summary>
    Node _lobby = null!;

    public LobbyTests()
    {
        // Only "dusk" is listed. Entering Dawn therefore fails with "isn't listed", which the
        // tests below rely on.
        AssetBundleManager.AssetBundleManifestObject =
            AssetBundleManifest.Read("""{"bundles": {"dusk": {"hash": "1"}}}"""u8.ToArray());
        _input = InputService.Of(Stage);
        GameConsole.isStart = true;
    }

    /// <summary>
    /// The configuration has to be in place before the lobby is built, as the cards are made from
    /// it. The half second gives them time to appear.
    /// </summary>
    void Open(string config = Machines)
    {
        Configure(config);
        GameHooks.SignedUp.Run([], 9, 29);
        _lobby = Stage.Root.Add(ScreenLibrary.Of(Stage).Build("Lobby")!);
        Stage.Advance(0.5);
    }

    /// <summary>Of the badges that tell states apart, those that show.</summary>
    string Shows(string machine)
    {
        var card = Card(machine);
        string[] badges = ["Locked", "Loading", "Download", "Update", "EarlyAccess", "Tag"];
        // Names come out in the order of the array above, so the expected text for two badges is
        // "Locked Tag", not the reverse.
        return string.Join(' ', badges.Where(badge => card.Find(badge)!.ActiveSelf));
    }

    /// <summary>
    /// Looks among the cards that aren't hidden and throws unless exactly one belongs to the
    /// machine, so a duplicate card fails the test too.
    /// </summary>
    Node Card(string machine) =>
        _lobby.GetAllBelow<CardContainerNew>(hidden: false).Single(c => c.machineConfig?.name == machine).Node;

    static IEnumerable<string> Dialogs => DialogManager.Instance.Showing.Select(d => d.Node.Name);

    [Fact]
    public void Each_card_shows_how_its_machine_stands_and_a_tap_answers()
    {
        Open();
        // Noon needs level 7 and carries a tag, so it shows two badges; Night asks for version
        // 99.0 and shows Update. Dusk shows nothing yet although its bundle is absent, because no
        // address to fetch it from is set.
        Assert.Equal(["", "Locked Tag", "", "Update", ""],
            new[] { "Dawn", "Noon", "Dusk", "Night", "Moon" }.Select(Shows));
        // With an address set, the absent bundle becomes a download. The card is refreshed by hand
        // because the badge is read without any time passing.
        QuillmoreSettings.Url = "https://elsewhere.example/";
        Card("Dusk").Get<CardContainerNew>()!.RefreshUI();
        Assert.Equal("Download", Shows("Dusk"));
        Assert.Equal("LEVEL 7", Card("Noon").Get<Label>("Locked/Level/Text")!.Text);

        // A locked card swallows the tap: no dialog may open.
        _input.Click(Card("Noon"));
        Assert.Empty(Dialogs);
        _input.Click(Card("Night"));
        Assert.Equal(["UpdateVersionDialog"], Dialogs);
        DialogManager.ClearAndCloseAllDialogs();
        Stage.Advance(0.5);
        // Exactly the level that Noon requires, so this pins that reaching it is enough.
        UserProfile.Instance.lv = 7;
        Card("Noon").Get<CardContainerNew>()!.RefreshUI();
        Assert.Equal("Tag", Shows("Noon"));
        // Checked before the tap on Dawn, since that tap logs errors of its own.
        Assert.Empty(Errors);
        _input.Click(Card("Dawn"));
        Assert.Equal(["LoadingDialog"], Dialogs);
        Assert.All(TakeErrors(), error => Assert.Contains("isn't listed", error));
    }

    [Fact]
    public void A_machine_that_cannot_be_fetched_leaves_a_way_back()
    {
        Open();
        _input.Click(Card("Dawn"));
        Stage.Advance(0.5);
        _input.Click("LoadingDialog/LoadPanel/LoadPanel/BtnLobby");
        Stage.Advance(0.5);
        Assert.Empty(Dialogs);
        Assert.Contains("Dawn isn't listed", Assert.Single(TakeErrors()));
        // The way in is open again.
        _input.Click(Card("Dawn"));
        Assert.Equal(["LoadingDialog"], Dialogs);
        Assert.All(TakeErrors(), error => Assert.Contains("isn't listed", error));
    }

    [Fact]
    public void An_early_access_offer_marks_the_new_machine_until_it_ends()
    {
        // The offer lasts 60 seconds from here. Open uses up half a second and the 62 seconds
        // below lead past the end, with no refresh called by the test.
        var end = TimeUtils.CurrentServerTimeMilliSeconds() + 60_000;
        Open(Machines.Replace("'MachineName': 'Moon'",
            $"'MachineName': 'Moon', 'Offer': [{{'Result': 'None', 'EndTime': {end}}}]"));
        Assert.Equal("EarlyAccess", Shows("Moon"));
        Stage.Advance(62);
        Assert.Equal("", Shows("Moon"));
    }

    [Fact]
    public void The_list_stands_where_it_was_left()
    {
        var many = string.Join(", ", Enumerable.Range(1, 40).Select(i => $"'M{i}': {{}}"));
        var order = string.Join(", ", Enumerable.Range(1, 40).Select(i => $"'M{i}'"));
        Open($"{{'SlotInfo': {{{many}}}, 'SlotOrder': [{order}], "
            + "'UnlockLevel': [1, 1], 'GroupConfig': {'daily': true}, 'MachineModle': {}}");
        // High enough that a level lock doesn't stop the tap, whichever card happens to be chosen
        // below.
        UserProfile.Instance.lv = 500;
        var list = _lobby.GetBelow<ListView>()!;
        list.Offset = 2_000;
        Stage.Advance(0.1);
        var card = _lobby.GetAllBelow<CardContainerNew>(hidden: false).First(c => c.Node.WorldPosition.X > 0);
        // Name and place are noted before the tap, because the cards are dealt out anew
        // afterwards.
        var (machine, place) = (card.machineConfig!.name, card.Node.WorldPosition.X);
        _input.Click(card.Node);

        // Reversing the order moves the machines within the list, so keeping the old offset alone
        // would put another machine here. The tapped one has to be brought back to its place, to
        // within 1 unit.
        DataConfigManager.GetInstance().slotOrderMachineConfigs.Reverse();
        Stage.Bus.Send("OnSceneInit");
        Stage.Bus.Send(LobbyCardScrollViewNew.OnMoveMachineCardMsg);
        Stage.Advance(0.5);
        Assert.Equal(place, Card(machine).WorldPosition.X, 1f);
        Assert.All(TakeErrors(), error => Assert.Contains("isn't listed", error));
    }
}
