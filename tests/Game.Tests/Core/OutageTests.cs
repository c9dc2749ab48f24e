/*
 * Plays the whole game while its server is stopped, its disk is full or replies get lost, and
 * checks that trying again completes the work. Faults are set on the server or device, met in a
 * dialog, then lifted before the player accepts it. Most tests end by comparing the coins on the
 * screen with those the server has stored, which would differ if something were lost or booked
 * twice. The last tests cover scenes that must be released, and notes for reminders and
 * milestones.
 */
using Engine.Screens;
using Game.Core;
using Game.Platform;
using Microsoft.Data.Sqlite;
using Server;
using Spare.Tools;

namespace Game.Tests.Core;

/// <summary>The whole game, when its server is away and when it is played for long.</summary>
public sealed class OutageTests
{
    const string Coins = "TopBar/Middle/Coins/Text";

    [Theory]
    [InlineData("download")]
    [InlineData("entrance")]
    [InlineData("spin")]
    [InlineData("sign-up")]
    public void Trying_again_goes_on_where_the_game_was(string failed)
    {
        // Filled in by the callback of the seat below while the game is set up. The second server
        // needs the same options, port included, to be found in place of the first.
        ServerOptions options = null!;
        using var port = new OwnPort();
        using var game = new PlayedGame(
            Seat.Seasoned with { Options = given => options = given with { Port = port.Number } });
        // A spin needs a machine to stand at. For "entrance" the machine has been visited once
        // before the server stops, whereas "download" opens it for the first time.
        if (failed is "entrance" or "spin") game.Enter();
        if (failed == "entrance") game.GoToLobby();
        game.Server.Stop();
        if (failed == "spin") game.StartSpin();
        else if (failed == "sign-up") Game.Dialogs.GameDialogManager.Instance!.LoadLoadingScene();
        else Game.Actions.IMachineOpener.Current.OpenSceneExchange("OrchardRiot", new Game.Actions.QMAction());
        game.Meet("OOPSTDialog");

        using var back = new LocalServer(options);
        back.Start();
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        game.Errors.Expect("OOPSTDialog");
        game.Until(() => game.Dialogs.Count == 0);
        if (failed == "sign-up")
        {
            // After a failed sign-up the game comes back by way of the loading scene, so lobby and
            // machine have to be entered again; in the other cases it is already at the machine.
            game.EnterLobby();
            game.Enter();
        }
        game.FinishSpin();
        game.Spin();
        Assert.True(Device.Current.NetworkReachable);
        Assert.Equal(back.Setup.Read(game.Uid).Coins, game.Number(Coins));
    }

    [Fact]
    public void A_full_disk_is_told_once_and_play_goes_on_when_there_is_room()
    {
        var log = new List<string>();
        using var game = new PlayedGame(Seat.Seasoned with { Options = given => given with { Log = log.Add } });
        game.Enter();
        // Throws what SQLite reports for a full disk, each time the server answers.
        game.Server.Setup.OnAnswered = static (_, _) => throw new SqliteException("full", SQLitePCL.raw.SQLITE_FULL);
        game.StartSpin();
        game.Meet("DiskFullDialog");
        // However often the spin is tried, the log may hold just one line about it.
        Assert.Single(log);

        game.Server.Setup.OnAnswered = null;
        game.Click("DiskFullDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Dialogs.Count == 0);
        game.FinishSpin();
        game.Spin();
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number(Coins));
    }

    [Fact]
    public void A_purchase_on_a_disk_that_takes_nothing_goes_on_when_it_does()
    {
        using var game = new PlayedGame(Seat.Seasoned with { Options = static given => given with { Log = _ => { } } });
        game.CloseDialogs();
        var before = game.Server.Setup.Read(game.Uid).Coins;
        game.Click("TopBar/Middle/Coins/BtnBuy");
        // Both steps of a purchase meet the fault in turn: pressing the buy button, which leads to
        // the store, and confirming there, which leads to success.
        foreach (var (button, next) in new[] { ("Credits5/BuyBtn", "LocalStoreDialog"),
            ("LocalStoreDialog/ContentPanel/BtnAccept", "PurchaseSuccessDialog") })
        {
            game.Server.Setup.OnAnswered = static (_, _) =>
                throw new SqliteException("worn out", SQLitePCL.raw.SQLITE_IOERR);
            game.Click(button);
            var notice = game.Meet("DiskFullDialog");
            // The player may take longer to make room than the game tries.
            game.Click("DiskFullDialog/ContentPanel/BtnAccept");
            game.Wait(30);
            // The very same dialog must be back, not a second one on top of it.
            Assert.Same(notice, game.Meet("DiskFullDialog"));
            game.Server.Setup.OnAnswered = null;
            game.Click("DiskFullDialog/ContentPanel/BtnAccept");
            game.Meet(next);
        }
        game.CloseDialogs();
        Assert.DoesNotContain("PurchaseFailDialog", game.Met);
        // Starting at one above the old number, the range means that the coins must have grown.
        Assert.InRange(game.Server.Setup.Read(game.Uid).Coins, before + 1, long.MaxValue);
    }

    [Fact]
    public void Trying_again_sends_all_that_has_failed() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var heard = new List<bool>();
        var other = new CrossDayRequest();
        // Nothing in this test sets it back to true, yet both requests have to get through once
        // the player tries again.
        Device.Current.NetworkReachable = false;
        game.Server.Faults = static _ => Fault.LoseReply;
        Game.Features.Kit.Payout.Book(0, Game.Account.AddCoinType.daily, null, heard.Add);
        game.Until(() => game.Shows("OOPSTDialog"));
        // Sent while the dialog is already open, so a single click has to repeat this request
        // along with the first.
        other.Send();
        game.Settle();

        game.Server.Faults = null;
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        game.Until(() => !game.Shows("OOPSTDialog"));
        game.Errors.Expect("OOPSTDialog");
        // The callback is heard once, with the success; the failed attempt before it must not be
        // reported.
        Assert.Equal([true], heard);
        Assert.True(other.response.IsResponseSuccess);
    });

    [Fact]
    public void A_spin_that_is_sent_again_at_the_next_start_shows_in_the_lobby() => PlayedGame.Run(Seat.Seasoned,
        game =>
    {
        game.Enter();
        var before = game.Coins;
        // The spin goes to an address other than the server's, so it is still undelivered when the
        // game is killed.
        QuillmoreSettings.Url = "http://127.0.0.1:9/";
        game.StartSpin();
        game.Restart(killed: true);
        game.Errors.Forgive("OOPSTDialog");
        // The stored coins change only when the repeated spin arrives, so the lobby isn't compared
        // too early.
        game.Until(() => game.Server.Setup.Read(game.Uid).Coins != before);
        game.CloseDialogs();
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number(Coins));
    });

    [Fact]
    public void Scenes_that_were_left_are_let_go() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        var scenes = new List<WeakReference>();
        // Five rounds note ten scenes, lobby and machine in turn. The last two are left out below,
        // so eight must be gone.
        for (var visit = 0; visit < 5; visit++)
        {
            Note(game, scenes);
            game.Enter();
            Note(game, scenes);
            game.GoToLobby();
        }
        GC.Collect();
        // The last of each kind may still be remembered.
        Assert.DoesNotContain(scenes[..^2], scene => scene.IsAlive);
    });

    [Fact]
    public void Reminders_and_milestones_reach_their_stand_ins() => PlayedGame.Run(Seat.Newcomer, game =>
    {
        Assert.Contains("milestone LoginA", Trackers.Current.Notes);
        Assert.Equal("Organic", AppsFlyerTrackerCallbacks.campaign);
        game.Restart();
        Assert.Contains("jackpots have grown",
            File.ReadAllText(Path.Combine(Device.Current.DataPath, "reminders.json")));
    });

    /// <summary>
    /// Without inlining, the scene is held only in this method's frame. Otherwise a leftover
    /// reference in the caller could keep it alive through the collection and fail the test.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static void Note(PlayedGame game, List<WeakReference> scenes) => scenes.Add(new(Scenes.Of(game.Stage).Current));
}
