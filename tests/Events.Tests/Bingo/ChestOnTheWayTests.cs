using Engine.Input;
using Events.Bingo;
using Game.Data;
using Server.Economy;
using Server.Events.Bingo;
using Server.Features;

namespace Events.Tests.Bingo;

public sealed class ChestOnTheWayTests
{
    /// <summary>The card is closed, and the machine left, before the chest has shown what it held.</summary>
    [Fact]
    public void A_chests_coins_come_with_its_dialog_in_the_lobby_too() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Bingo"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var bingo = FeatureTable.Get<BingoEvent>();
                bingo.Rules(call).Chest = [Awards.Of("HCoins", 1)];
                var card = bingo.StateOf(call)!.Card;
                card.Chests = [card.Numbers[4]];
            });
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            BingoGameManager.Instance.OpenIndieGameMainPanelDialog();
            game.Meet<BingoGameMainPanelDialog>();
            game.Click("WildPanel/Animation/BtnStart");
            game.Find("Cell_4/Animation/Button");
            game.Wait(1);
            var before = game.Number("TopBar/Middle/Coins/Text");
            game.Input.Click("Cell_4/Animation/Button");
            game.Wait(0.4);
            game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
            game.Until(() => game.Dialogs.Count == 0);
            game.Input.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Shows(nameof(BingoGameCoinsAwardDialog)));
            Assert.Equal(("Lobby", before), (game.Scene, game.Number("TopBar/Middle/Coins/Text")));
            game.Click("BingoGameCoinsAwardDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Number("TopBar/Middle/Coins/Text"));
            Assert.True(game.Number("TopBar/Middle/Coins/Text") > before);
        });
}
