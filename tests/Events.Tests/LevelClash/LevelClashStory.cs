/*
 * Plays the level clash from the first look at its goal to the paid game, and then through later
 * rounds that were left unfinished or unplayed. Progress is set on the server, while the picks are
 * made on the board, where Finish plays the remaining picks by way of Pick and checks that the
 * winnings are paid. A finished free game leads on to the sale of the paid one, and
 * levelClashGameData is null once nothing is left to play.
 */
using Events.LevelClash;
using Server.Live;

namespace Events.Tests.LevelClash;

/// <summary>
/// A goal is reached, its game survives a kill, the paid game is bought; weeks later a forgotten one waits.
/// </summary>
public sealed class LevelClashStory : StoryTest
{
    const string Board = "LevelClashGameDialog/";

    protected override Seat Seat => Seat.Seasoned with { Level = 22, Events = ["LevelClash"] };

    protected override IEnumerable<Opening> Dialogs => [new("LevelClashInfoDialog")];

    /// <summary>
    /// Looked up at each use rather than kept, so that a restart can't leave the test with an older
    /// instance.
    /// </summary>
    static LevelClashManager Clash => LevelClashManager.Instance;

    protected override void Play(PlayedGame game)
    {
        game.Wait(1);
        game.Picture("lobby");
        game.Click("LevelClashBuffPanel/Animation");
        game.Meet<LevelClashTargetDialog>();
        game.Click("LevelClashTargetDialog/Top/BtnClose");
        game.Meet("LevelClashSaleDialog");
        game.Pay("LevelClashSaleDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        Assert.True(Game.Account.BuffDataManager.Instance.CheckBuffExistByKey("DoubleXp"));

        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Five of six levels are done and the sixth lacks one point of experience, so the next
            // spin reaches the goal.
            new TaskList("LevelClash").All(call)[0].Data["currentx"] = 5L;
            call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1;
        });
        game.Enter();
        game.StartSpin();
        game.Meet<LevelClashTargetEndDialog>();
        game.Click("LevelClashTargetEndDialog/ContentPanel/BtnAccept");
        PickWithLostReply(game, 4);
        game.Restart(killed: true);
        // The list counts places from 0, so Item4 is kept as 3. The pick must have outlived the
        // kill.
        Assert.Equal([3], Clash.levelClashGameData!.ClickList);
        // One of the three picks is already spent, so two places remain.
        Finish(game, 1, 9);

        game.Meet<LevelClashGameSaleDialog>();
        // Closing the first offer brings a second question, and it is there that the game is
        // bought.
        game.Click("LevelClashGameSaleDialog/ContentPanel/BtnClose");
        game.Meet<LevelClashSaleSureDialog>();
        game.Pay("LevelClashSaleSureDialog/ContentPanel/BtnAccept");
        Finish(game, 2, 3, 12);
        game.CloseDialogs();
        Assert.Null(Clash.levelClashGameData);
        Assert.Equal("DONE", game.Text("LevelClashAd/Play/Text"));
        game.Click("LevelClashAd");
        var road = game.Meet<LevelClashTargetDialog>().Node.Find("ContentPanel/LevelPanel/LevelNode")!;
        game.Picture("goal reached");
        Assert.All(road.Children, static marker => Assert.Equal(("", true),
            (marker.Find("Level")!.Get<Engine.Graphics.Label>()!.Text, marker.Find("Done")!.Active)));
        game.CloseDialogs();

        game.Restart(days: 28);
        // With this status the goal counts as reached without playing up to it. The game must
        // still be waiting after another 14 days.
        game.Server.Setup.Change(game.Uid, static call => new TaskList("LevelClash").All(call)[0].Data["status"] = 1L);
        game.Restart(days: 14);
        game.Meet<LevelClashTargetEndDialog>();
        game.Click("LevelClashTargetEndDialog/ContentPanel/BtnAccept");
        Finish(game, 5, 6, 7);
        game.Meet<LevelClashSaleSureDialog>();
        // Closing the last question declines the paid game, and the next start must not bring it
        // back.
        game.CloseDialogs();
        game.Restart();
        Assert.Null(Clash.levelClashGameData);

        // One who only wants to get on still ends with his coins, and isn't asked again.
        game.Restart(days: 14);
        game.Server.Setup.Change(game.Uid, static call => new TaskList("LevelClash").All(call)[0].Data["status"] = 1L);
        game.Restart();
        game.Meet<LevelClashGameEndDialog>();
        game.CloseDialogs();
        game.Restart();
        Assert.Null(Clash.levelClashGameData);

        game.Restart(days: 28);
        // This time the goal is missed: the round ends with two levels, and the dialog must say
        // so.
        game.Server.Setup.Change(game.Uid, static call => new TaskList("LevelClash").All(call)[0].Data["currentx"] = 2L);
        game.Restart(days: 14);
        game.Meet("LevelClashEndDialog");
        Assert.Contains("2 of 6 levels", game.Text("LevelClashEndDialog/ContentPanel/Text"));
    }

    /// <summary>Sent again, it costs one pick and no more.</summary>
    static void PickWithLostReply(PlayedGame game, int place)
    {
        game.Until(() => game.Shows(Board + "Ledge/Text"));
        // The server books the pick but its answer is lost, so the game has to send the same pick
        // again.
        game.Offline("updateStatus", Server.Fault.LoseReply,
            () => game.Click($"{Board}ContentPanel/CoinItemPanel/Item{place}/Btn"));
        // Three picks less one are 2; a repeat booked as a new pick would leave 1.
        game.Until(() => Clash.levelClashGameData!.Count == 2);
    }

    /// <summary>
    /// Waits until the board can be played, checks that the coins shown are those won so far, and
    /// returns only when the pick has been counted, so that picks can follow one another.
    /// </summary>
    static void Pick(PlayedGame game, int place)
    {
        game.Until(() => game.Shows(Board + "Ledge/Text"));
        game.Picture("board");
        Assert.Equal(Clash.levelClashGameData!.WinCoin,
            game.Number(Board + "ContentPanel/BigCoinPanel/CoinBg/CoinsText"));
        // Must be read before the click, as the wait below compares with it.
        var left = Clash.levelClashGameData!.Count;
        game.Click($"{Board}ContentPanel/CoinItemPanel/Item{place}/Btn");
        game.Until(() => Clash.levelClashGameData!.Count < left);
    }

    /// <summary>
    /// Takes exactly as many places as there are picks left, since the end dialog comes only after
    /// the last one.
    /// </summary>
    static void Finish(PlayedGame game, params int[] places)
    {
        // Without game data the comparison is null != true, which counts as offered; only a game
        // known to be paid brings no further sale.
        var offered = Clash.levelClashGameData?.Purchase != true;
        foreach (var place in places) Pick(game, place);
        // Read before the end dialog is accepted, as that pays the coins and may clear the game's
        // data.
        var (coins, won) = (game.Coins, Clash.levelClashGameData!.WinCoin);
        game.Until(() => game.Dialogs.OfType<LevelClashGameEndDialog>().Any());
        Assert.True(won > 0);
        game.Meet<LevelClashGameEndDialog>();
        game.Click("LevelClashGameEndDialog/ContentPanel/BtnAccept");
        game.Settle();
        Assert.Equal(coins + won, game.Coins);
        if (offered) game.Until(() => game.Dialogs.OfType<LevelClashGameSaleDialog>().Any());
    }
}
