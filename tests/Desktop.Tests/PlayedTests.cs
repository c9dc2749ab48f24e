/*
 * Plays the program as a person would, from the login through the lobby to a machine, and checks
 * that the coins add up. Each test has a folder of its own, and starting a second Player on it
 * stands for coming back later. Balances are read through Settled, because the number on the
 * screen rolls towards its value. Some tests also require an empty log at the end.
 */
namespace Desktop.Tests;

public sealed class PlayedTests : IDisposable
{
    const string Coins = "TopBar/Middle/Coins/Text", Bet = "BottomBar/Bet/Text", Win = "BottomBar/Win/Text";

    readonly string _folder = Directory.CreateTempSubdirectory("played-tests").FullName;
    readonly VirtualScreen _screen = VirtualScreen.Ensure();

    public void Dispose()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_newcomer_plays_a_spin_and_finds_the_coins_there_the_next_time()
    {
        long coins;
        using (var player = new Player(_folder))
        {
            player.Do("wait 90 LoginPanel/GuestButton");
            player.Looks("The login");
            player.EnterLobby();
            coins = Settled(player);
            player.Looks("The lobby");

            EnterMachine(player);
            Assert.Equal(coins, Settled(player));
            player.Looks("The machine");
            // The expected balance is reckoned from the bet on the screen; the win is added once
            // it is known.
            coins -= player.Number(Bet);
            player.Click("BottomBar/BtnSpin");
            // Without a win a wish stands there. A large one counts up for a while.
            long Won() => long.TryParse(player.Do($"text {Win}").Replace(",", ""), out var win) ? win : 0;
            // Before the reels start, and before a win is counted, it looks for a moment as if all were over.
            var rests = 0;
            // The button must say SPIN and the sum be right at 12 looks in a row. A single look
            // that fails sets the count back to 0.
            player.Until(() => (rests = player.Do("text BottomBar/BtnSpin") == "SPIN"
                && player.Number(Coins) == coins + Won() ? rests + 1 : 0) == 12,
                "The balance doesn't add up");
            coins += Won();

            player.Click("TopBar/Left/BtnHome");
            player.Do("wait 30 LobbyCardScrollItem/FantailGala");
            Assert.Equal(coins, Settled(player));
            player.Looks("The lobby after a machine");
            player.Close();
            Assert.True(player.Log == "", player.Log);
        }
        using var again = new Player(_folder);
        again.EnterLobby();
        // The second run uses the same folder, so the balance has to come from what the first one
        // kept.
        Assert.Equal(coins, Settled(again));
        again.Close();
        Assert.True(again.Log == "", again.Log);
    }

    [Fact]
    public void A_game_that_is_killed_in_the_middle_of_free_spins_pays_them()
    {
        long left;
        // The first spin wins them.
        using (var player = new Player(_folder, "--seed", "47"))
        {
            player.EnterLobby();
            EnterMachine(player, "SugarVolcano");
            // What would be left if the spin had won nothing: the balance less the bet.
            left = Settled(player) - player.Number(Bet);
            player.Click("BottomBar/BtnSpin");
            player.Do("wait 60 FreespinStartDialog");
            // Ends the game without the orderly close, while the free spins are still owed.
            player.Kill();
        }
        using var again = new Player(_folder);
        again.PlayAsGuest();
        again.Do("wait 30 PlayedOutDialog");
        again.Looks("What they have brought");
        again.Click("PlayedOutDialog/ContentPanel/BtnAccept");
        // The exact prize isn't checked, only that at least one coin has come on top of the
        // balance after the bet.
        Assert.InRange(Settled(again), left + 1, long.MaxValue);
        again.Close();
    }

    [Fact]
    public void Without_a_server_the_game_says_so_and_goes_on_when_it_is_back()
    {
        using OwnPort port = new(), pushPort = new();
        // The server runs inside the test on ports of its own, so that it can be stopped and
        // started again under a running game.
        var options = Server.ServerOptions.Of(Engine.Files.Content.Root, Path.Combine(_folder, "server")) with
        {
            Greets = false, Port = port.Number, PushPort = pushPort.Number,
            Clock = new ShiftedTime(TimeSpan.FromSeconds(Player.Ahead)),
        };
        using var server = new Server.LocalServer(options);
        server.Start();
        using var player = new Player(_folder, "--server", server.Url);
        player.EnterLobby();
        var coins = Settled(player);
        // Stopped after the lobby has settled, so that entering the machine is the first step to
        // meet its absence.
        server.Stop();

        player.Click("LobbyCardScrollItem/FantailGala");
        player.Do("wait 60 OOPSTDialog/ContentPanel/BtnAccept");
        player.Looks("The notice");
        // The server is back before the notice is accepted; the tap then has to lead into the
        // machine without a second one on the card.
        server.Start();
        player.Click("OOPSTDialog/ContentPanel/BtnAccept");
        player.Do("wait 30 BottomBar/BtnSpin");
        Assert.Equal(coins, Settled(player));
        player.Close();
    }

    [Fact]
    public void A_machine_with_classes_of_its_own_is_entered_and_played()
    {
        const string card = "DeravEvez";
        using var player = new Player(_folder);
        player.EnterLobby();
        // Turns the pages until the card shows, 30 times at most. If it never does, the click
        // after the loop is still tried.
        for (var page = 0; page < 30 && !player.Sees(card); page++)
        {
            player.Click("Cards/BtnNext");
            player.Do("wait 1");
        }
        player.Click(card);
        player.Do("wait 30 BottomBar/BtnSpin");
        player.Click("BottomBar/BtnSpin");
        player.Do("wait 2");
        // Split makes this a comparison of whole names, so a longer name that merely contains this
        // one doesn't pass.
        Assert.Contains("Themes.Progress.DeravEvezMachineController", player.Do("classes").Split(' '));
        player.Close();
        // A class of the machine's rules that isn't found is logged.
        Assert.True(player.Log == "", player.Log);
    }

    static void EnterMachine(Player player, string card = "LobbyCardScrollItem/FantailGala")
    {
        player.Click(card);
        player.Do("wait 30 BottomBar/BtnSpin");
        player.Do("wait 1");
    }

    /// <summary>The balance, once its number has stopped rolling.</summary>
    static long Settled(Player player)
    {
        // No balance is negative, so the first look can't match. The left side is read before the
        // assignment, so each look is compared with the one before: 900, 1000, 1000 rests at the
        // third. A zero is not accepted, as the number may not have been filled in yet.
        var shown = -1L;
        player.Until(() => shown == (shown = player.Number(Coins)) && shown > 0, "The balance never rests");
        return shown;
    }
}
