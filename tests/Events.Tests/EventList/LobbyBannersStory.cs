/*
 * Checks where banners stand in the lobby's row of machines, that one opens when tapped while it
 * slides, and that their texts stay readable beside a running countdown. The story run pages
 * through the cards until a banner is in view and takes its picture. The two facts start games of
 * their own with other seats, so they don't depend on the story's state.
 */
using Engine.Input;
using Engine.Screens;
using Game.Core;
using Game.Lobby;
using Game.UI;
using Game.UI.Displays;
using Support.Tours;

namespace Events.Tests.EventList;

/// <summary>Banners stand among the lobby's many machines, and none that the player can't enter.</summary>
public sealed class LobbyBannersStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Level = 24, Events = ["Bingo", "Leagues", "Clans", "Stamps", "WinnerClub"],
    };

    protected override void Play(PlayedGame game)
    {
        var cards = game.Find("Cards").Get<LobbyCardScrollViewNew>()!;
        // Index pairs each column with its position, and a column counts when its first item is a
        // banner. For this seat that is every tenth column, from 0 to 30.
        Assert.Equal([0, 10, 20, 30], cards.mLobbyCardLoopItemDataBase.Columns.Index()
            .Where(static column => column.Item[0] is CarouselAdLoopCardScrollItem)
            .Select(static column => column.Index));
        for (var page = 0; page < 9 && !game.Shows("CarouselAdScrollItem"); page++)
        {
            game.Click("Cards/BtnNext");
            game.Wait(0.6);
        }
        game.Picture("a banner among the machines");
    }

    [Fact]
    public void A_tap_on_a_sliding_banner_opens_it() => PlayedGame.Run(Seat.Seasoned with { AllEvents = true },
        static game =>
    {
        game.CloseDialogs();
        var banners = game.Stage.Root.GetAllBelow<CarouselAdsPanelMgr>(hidden: false)[0];
        var shown = banners.Current;
        // The change of Current times the tap: the press comes 0.2 seconds after it and the
        // release another 0.2 seconds later.
        game.Until(() => banners.Current != shown);
        game.Wait(0.2);
        game.Input.Press(banners.Node);
        game.Wait(0.2);
        game.Input.Release();
        Assert.True(game.Within(3, () => game.Dialogs.Count > 0 || game.Scene != "Lobby"), "nothing opens");
    });

    /// <summary>Some add a place, a sum or a share to what all banners have.</summary>
    [Fact]
    public void Each_banner_can_be_read_while_it_counts_down() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        var screens = ScreenLibrary.Of(game.Stage);
        var flaws = new List<Flaw>();
        // Banners are found by their base screen, so a new one built on EventBanner is checked
        // without being listed here.
        foreach (var name in screens.Names.Where(name => screens.BaseOf(name) == "EventBanner"))
        {
            var banner = game.Stage.Root.Add(Templates.Load(name)!);
            CountdownText.Start(banner, "Time", ServerTime.Now.AddDays(1), static () => { });
            banner.Find("Time")!.ActiveSelf = true;
            game.Step();
            // Only flaws in texts count here; whatever else the inspector reports is passed over.
            flaws.AddRange(Inspector.Flaws(banner).Where(static flaw => flaw.What.StartsWith("the text")));
            banner.Destroy();
        }
        Assert.Empty(flaws);
    });
}
