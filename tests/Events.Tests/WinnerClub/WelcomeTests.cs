/*
 * Checks that a guest who earns a club card is welcomed once and at the right moment, whether he
 * earns it by automatic spins, just before the game is killed, by a bonus, or for a second time.
 * LetWin prepares the server so that the next spin earns the card, and MeetAtTheReels plays that
 * spin up to the welcome. Met, the record of the dialogs met, then shows how often and in which
 * order the windows came.
 */
using Engine.Input;
using Events.Album;
using Events.WinnerClub;
using Server.Economy;
using Server.Live;

namespace Events.Tests.WinnerClub;

public sealed class WelcomeTests
{
    static Seat Guest => Seat.Seasoned with
    {
        Level = 60, Events = ["WinnerClub"], Greeted = true, Prepare = Seat.Welcomed,
    };

    /// <summary>The next spin brings a level, and that the card.</summary>
    static void LetWin(PlayedGame game) => game.Server.Setup.Change(game.Uid, static call =>
    {
        // One point short of the card and one experience point short of the next level: whatever
        // the spin earns brings the level, and the level's points fill the bar. It has to run
        // before the spin that is meant to win.
        call.Player.Record["winnerClubPoint"] = 4_999L;
        call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1;
    });

    static void MeetAtTheReels(PlayedGame game)
    {
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs.OfType<WinnerClubWelcomeDialog>().Any());
        game.Meet<WinnerClubWelcomeDialog>();
    }

    /// <summary>The first of them has its turn on the way home.</summary>
    static void OfferPrizes(PlayedGame game, int prizes) => game.Server.Setup.Change(game.Uid, call =>
    {
        // Each prize gets a key of its own, Tournament0 and Tournament1 for two, so that they wait
        // side by side. With 0 nothing is offered.
        for (var prize = 0; prize < prizes; prize++)
            Rewards.Offer(call, $"Tournament{prize}", "OpenComebackGift", "EnterApp,BackLobby",
                [Awards.Of("Coins", 1000)]);
    });

    /// <summary>Automatic spins have earned the card, which runs out in three days.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_goes_home_is_welcomed_there_whatever_else_waits_and_comes_in(int prizes) => PlayedGame.Run(
        Guest, game =>
    {
        game.CloseDialogs();
        OfferPrizes(game, prizes);
        game.Enter();
        game.StartSpin();
        game.Machine.autoRun = true;
        // The automatic spins are already running, so one of the following spins wins the card.
        LetWin(game);
        game.Until(WinnerClubManager.IsHaveWinnerClubMemeber);
        // Twenty more seconds of automatic spins follow the win, and the welcome still has to come
        // at home. The spins are then stopped and the last one finished before the home button is
        // clicked.
        game.Wait(20);
        game.Machine.autoRun = false;
        game.FinishSpin();
        game.Input.Click("TopBar/Left/BtnHome");
        game.Meet<WinnerClubWelcomeDialog>();
        Assert.Equal("Lobby", game.Scene);
        game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnAccept");
        game.Meet<WinnerClubMainDialog>();
        game.CloseDialogs();
        // Single with an expected value demands exactly one such entry, so a welcome shown a
        // second time fails as much as a missing one.
        Assert.Single(game.Met, nameof(WinnerClubWelcomeDialog));
        Assert.Single(game.Met, nameof(WinnerClubMainDialog));
    });

    [Fact]
    public void Who_closes_the_game_in_the_machine_is_welcomed_at_the_next_start() => PlayedGame.Run(Guest, game =>
    {
        game.CloseDialogs();
        game.Enter();
        LetWin(game);
        game.StartSpin();
        game.Until(WinnerClubManager.IsHaveWinnerClubMemeber);
        // The client already knows of the card but the spin isn't finished, so the welcome is left
        // to the next start. The spin and the way home further down must not bring it again.
        game.Restart(killed: true);
        game.Meet<WinnerClubWelcomeDialog>();
        game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnAccept");
        game.Meet<WinnerClubMainDialog>();
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        game.GoToLobby();
        Assert.Single(game.Met, nameof(WinnerClubWelcomeDialog));
        Assert.Single(game.Met, nameof(WinnerClubMainDialog));
    });

    /// <summary>He needn't close the window in which he has collected it.</summary>
    [Theory]
    [InlineData("Hourly/BtnCollect", "LuckyCoins/CollectPanel/BtnAccept")]
    [InlineData("TopBar/Middle/Coins/BtnBuy", "CollectBonus/BonusBtn")]
    public void Who_wins_the_card_by_a_bonus_comes_in_at_once(string window, string bonus) => PlayedGame.Run(
        Guest, game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call => call.Player.Record["winnerClubPoint"] = 4_999L);
        game.Click(window);
        game.Click(bonus);
        game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnAccept");
        // The lounge must become the last of the open dialogs in a short time. Nothing has closed
        // the bonus's window before, so it may still lie beneath.
        game.Until(() => game.Dialogs[^1] is WinnerClubMainDialog, most: 3);
        game.CloseDialogs();
        Assert.Single(game.Met, nameof(WinnerClubMainDialog));
    });

    [Fact]
    public void Who_comes_in_opens_his_card_packs_afterwards() => PlayedGame.Run(
        Guest with { Events = ["WinnerClub", "BrixaCardGame", "GrowthTask"] }, game =>
    {
        game.CloseDialogs();
        game.Enter();
        LetWin(game);
        MeetAtTheReels(game);
        game.Click("WinnerClubWelcomeDialog/ContentPanel/BtnAccept");
        game.Met.Clear();
        game.GoToLobby();
        string[] both = [nameof(WinnerClubMainDialog), "BrixaCardAddAceCardBagDialog"];
        // Intersect keeps the order of Met and drops repeats, so this checks that both dialogs
        // came and that the lounge was first.
        Assert.Equal(both, game.Met.Intersect(both));
    });

    /// <summary>The club's clock shows the first card's days before and after it.</summary>
    [Fact]
    public void A_second_card_says_that_its_days_are_added() => PlayedGame.Run(Guest, static game =>
    {
        game.CloseDialogs();
        game.Enter();
        // The first card still runs in the second pass, which is why its text speaks of more days.
        // Each pass has to call LetWin again, because winning empties the bar.
        foreach (var text in (string[])["The club is yours for 3 days!", "The club is yours for 3 more days!"])
        {
            LetWin(game);
            MeetAtTheReels(game);
            Assert.Equal(text, game.Text("WinnerClubWelcomeDialog/ContentPanel/Text"));
            game.CloseDialogs();
        }
    });
}
