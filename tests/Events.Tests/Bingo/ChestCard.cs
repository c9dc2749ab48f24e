/*
 * Gives the player's server-side bingo card a chest worth one HCoins, restarts the game so that
 * the client loads that card, then starts the game panel and waits until the cell can be clicked.
 */
using Events.Bingo;
using Server.Economy;
using Server.Events.Bingo;
using Server.Features;

namespace Events.Tests.Bingo;

static class ChestCard
{
    internal const string Cell = "Cell_4/Animation/Button";

    /// <summary>Opens a bingo card whose next cell has a chest with coins.</summary>
    internal static void Open(PlayedGame game, bool inMachine)
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var bingo = FeatureTable.Get<BingoEvent>();
            bingo.Rules(call).Chest = [Awards.Of("HCoins", 1)];
            // Chests lists numbers drawn on the card, not positions, so the number is looked up at
            // index 4, the cell that Cell points to.
            var card = bingo.StateOf(call)!.Card;
            card.Chests = [card.Numbers[4]];
        });
        game.Restart();
        game.CloseDialogs();
        if (inMachine) game.Enter();
        BingoGameManager.Instance.OpenIndieGameMainPanelDialog();
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("WildPanel/Animation/BtnStart");
        game.Find(Cell);
        game.Wait(1);
    }
}
