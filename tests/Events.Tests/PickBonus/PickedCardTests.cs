/*
 * Pays for the offer while every later request to a path ending in "hr" is lost, picks a card and
 * restarts, closed or killed. The amount the dialog showed must then be on the server, so the pick
 * has to outlive the restart on the player's side. The hooks stop working once the stage changes,
 * which gives the restarted game a good link.
 */
using Engine.Controls;
using Engine.Graphics;
using Events.PickBonus;

namespace Events.Tests.PickBonus;

/// <summary>The purchase hasn't reached the server yet when the player picks a card and leaves.</summary>
public sealed class PickedCardTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_that_was_picked_isnt_drawn_anew(bool killed) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["PickBonus"] }, game =>
        {
            game.CloseDialogs();
            var before = game.Server.Setup.Read(game.Uid).Coins;
            game.Do("OpenDialog", new() { ["DialogName"] = "PickBonusOfferDialog" });
            game.Click("PickBonusOfferDialog/ContentPanel/BtnAccept");
            game.Meet("LocalStoreDialog");
            var (last, verified) = (game.Stage, false);
            game.Server.Faults = path =>
            {
                verified |= path.Contains("checkOrderState");
                return path.EndsWith("hr") && game.Stage == last ? Server.Fault.LoseRequest : Server.Fault.None;
            };
            // Replies are held up only after the order check, so that the purchase itself goes
            // through and the main dialog opens while later answers are still out.
            game.Lag = () => verified && game.Stage == last ? (900, 0) : (0, 0);
            game.Meet("LocalStoreDialog").Node.Get<Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
            // Not by Until or Click: they would wait for the answer.
            while (!game.Dialogs.OfType<PickBonusMainDialog>().Any()) game.Step();
            game.Wait(2);
            var main = game.Dialogs.OfType<PickBonusMainDialog>().First();
            foreach (var card in main.Node.GetAllBelow<PickBonusWeightItem>()[..2])
            {
                // The second card is tapped only if the first hasn't already settled the pick.
                if (main.Node.GetAllBelow<Label>().Exists(static label => label.Text == "Well picked!")) break;
                game.Input.Move(card.Node.ToWorld(card.Node.Corner + card.Node.Size / 2));
                game.Input.Press();
                game.Input.Release();
                game.Wait(1);
            }
            var told = main.pickCoins;
            game.Restart(killed: killed);
            game.CloseDialogs();
            // Gives the restarted game time to send what the lost requests should have booked.
            game.Wait(3);
            game.CloseDialogs();
            Assert.Equal(told, game.Server.Setup.Read(game.Uid).Coins - before);
            game.Errors.Forgive("SlotUpdataAsset");
        });
}
