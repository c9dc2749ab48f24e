/*
 * Plays a PickCard round from the first spins to the reset of the board, then lets the event run
 * out. Server state is changed through Setup, and Open restarts the game so that the board is
 * built from that state. The static Board is the client's manager, which the test reads for score,
 * level and open requests.
 */
using Events.PickCard;
using Server.Events.PickCard;
using Server.Features;
using Support;

namespace Events.Tests.PickCard;

/// <summary>Picks are earned, bought and played through a whole round, and the next round begins anew.</summary>
public sealed class PickCardStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["PickCard"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("PickGameInfoDialog"), new("PickGameGoSpin1Dialog")];

    static PickGameManager Board => PickGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.Spin(2);
        // Scores have fractions: exactly 3 fails here, so the spins must have added something.
        Assert.InRange(Board.Score, 3.001, 4);
        game.GoToLobby();
        // An empty score is what makes the board ask for more spins when it is opened next.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<PickCardEvent>().StateOf(call)!.Score = 0);
        Open(game);
        game.Until(() => game.Met.Contains("PickGameGoSpinDialog"));
        game.Click("PickGameGoSpinDialog/ContentPanel/BtnClose");
        game.Click("PosNode_1");
        game.Pay("PickGameDealDialog/ContentPanel/BtnAccept");
        game.Until(() => Board.GetGameCardCount() == 15);
        game.Meet<PickGameActivityDialog>();

        game.Server.Setup.Give(game.Uid, "PickCard", 200);
        Open(game);
        while (!game.Met.Contains("PickGameRoundSwitchDialog"))
        {
            // Kept from before the tap, since the tap can finish the level and move LevelIndex on.
            var level = Board.LevelIndex;
            game.Click($"PosNode_{Board.NowLevelInfo!.Covered.First().Id}");
            if (level == 2 && Board.NowLevelInfo.picBtnList.Count == 0)
            {
                game.Wait(0.8);
                game.Picture("a card turned");
            }
            game.Until(() =>
            {
                // The board is itself a dialog, so only a second one needs an answer. Without
                // answering it the loop could wait on a dialog nobody closes.
                if (game.Dialogs.Count > 1) game.Answer();
                return !Board.IsRequesting;
            });
            if (level != Board.LevelIndex) game.Wait(2.5);
            // Only the step from level 4 to 5 goes on to the pictures below; every other turn
            // starts over with the next covered card.
            if (level != 4 || Board.LevelIndex != 5) continue;
            game.Picture("the last level");
            game.Click("Ledge/BtnLevelInfo");
            game.Wait(3);
            game.Picture("the track at its end");
            game.Click("Level5/DoingPanel/BtnAccept");
            game.Wait(1);
        }
        // The round has wrapped round to level 1, and the game's coins agree with the server's.
        Assert.Equal((1, game.Server.Setup.Read(game.Uid).Coins), (Board.LevelIndex, game.Coins));
        game.Click("Ledge/BtnLevelInfo");
        game.Meet("PickGameLevelInfoDialog");
        game.Click("PickGameLevelInfoDialog/ContentPanel/BtnClose");

        // After the end a tap spends nothing, and the board closes.
        var picks = Board.Score;
        game.Skip(days: 4);
        game.Click("PosNode_1");
        game.Meet("PickGameExpireDialog");
        game.Click("PickGameExpireDialog/ContentPanel/BtnAccept");
        game.Until(() => !game.Shows("PickNodePanel"));
        Assert.Equal(picks, Board.Score);
        // Those that were bought stay.
        game.Restart(days: 1);
        game.Meet("GoodsKeptDialog");
        game.Restart(days: 23);
        // The 15 are the cards whose purchase was awaited earlier.
        Assert.Equal(3 + 15, Board.Score);
    }

    /// <summary>
    /// The restart comes first because the game must load what Setup has changed on the server.
    /// </summary>
    static void Open(PlayedGame game)
    {
        game.Restart();
        game.CloseDialogs();
        Board.OpenIndieGameMainPanelDialog();
        game.Meet<PickGamePanelDialog>();
    }
}
