/*
 * Plays one story in which a chest's coins must wait for their dialog. The cell is clicked in the
 * machine, the card is closed 0.4 seconds later and the player goes home. The counter must still
 * show the old amount when the award dialog appears in the lobby.
 */
using Engine.Input;
using Events.Bingo;

namespace Events.Tests.Bingo;

public sealed class ChestOnTheWayTests
{
    /// <summary>The card is closed, and the machine left, before the chest has shown what it held.</summary>
    [Fact]
    public void A_chests_coins_come_with_its_dialog_in_the_lobby_too() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Bingo"] }, static game =>
        {
            ChestCard.Open(game, inMachine: true);
            var before = game.Number("TopBar/Middle/Coins/Text");
            game.Input.Click(ChestCard.Cell);
            game.Wait(0.4);
            game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
            game.Until(() => game.Dialogs.Count == 0);
            game.Input.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Shows(nameof(BingoGameCoinsAwardDialog)));
            Assert.Equal(("Lobby", before), (game.Scene, game.Number("TopBar/Middle/Coins/Text")));
            game.Click("BingoGameCoinsAwardDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            // After accepting, the counter must reach the server's balance, so the coins are
            // neither lost nor shown twice.
            Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number("TopBar/Middle/Coins/Text"));
            Assert.True(game.Number("TopBar/Middle/Coins/Text") > before);
        });
}
