/*
 * Buys the PickBonus offer, lets chosen requests whose path ends in "hr" get lost and others lag,
 * picks cards on that link, and then may restart the game. What the dialog had added up in
 * pickCoins must equal the gain in coins both on the server and in the game. The fault and lag
 * hooks share last, verified and sent, and act only while the stage is still the one noted before
 * the payment.
 */
using Engine.Controls;
using Engine.Graphics;
using Events.PickBonus;

namespace Events.Tests.PickBonus;

/// <summary>The card is picked while the link is bad.</summary>
public sealed class LatePickTests
{
    /// <param name="lost">Of the requests after the payment: the first books the purchase.</param>
    /// <param name="frames">Each takes so many on its way.</param>
    /// <param name="ends">The player "closes" or "kills" the game afterwards, and comes back.</param>
    [Theory]
    [InlineData(0, 1, 200, "")]
    [InlineData(0, 1, 200, "closes")]
    [InlineData(1, 8, 0, "closes")]
    [InlineData(0, 99, 900, "closes")]
    [InlineData(0, 99, 900, "kills")]
    public void It_pays_what_it_has_shown(int lost, int count, int frames, string ends) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["PickBonus"], Seed = 2 }, game =>
        {
            game.CloseDialogs();
            var before = game.Server.Setup.Read(game.Uid).Coins;
            game.Do("OpenDialog", new() { ["DialogName"] = "PickBonusOfferDialog" });
            game.Click("PickBonusOfferDialog/ContentPanel/BtnAccept");
            game.Meet("LocalStoreDialog");
            var (last, verified, sent) = (game.Stage, false, 0);
            game.Server.Faults = path =>
            {
                verified |= path.Contains("checkOrderState");
                if (!path.EndsWith("hr") || game.Stage != last) return Server.Fault.None;
                // Counts only the requests that got past the test above. With lost 1 and count 8,
                // number 0 goes through and numbers 1 to 8 are lost.
                var number = sent++;
                return number >= lost && number < lost + count ? Server.Fault.LoseRequest : Server.Fault.None;
            };
            // The delay waits for checkOrderState, so the order is checked at normal speed and
            // only what comes later is slow.
            game.Lag = () => verified && game.Stage == last ? (frames, 0) : (0, 0);
            game.Meet("LocalStoreDialog").Node.Get<Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
            // Not by Until or Click: they would wait for the answer.
            while (!game.Dialogs.OfType<PickBonusMainDialog>().Any()) game.Step();
            game.Wait(2);
            var main = game.Dialogs.OfType<PickBonusMainDialog>().First();
            foreach (var card in main.Node.GetAllBelow<PickBonusWeightItem>()[..2])
            {
                if (main.Node.GetAllBelow<Label>().Exists(static label => label.Text == "Well picked!")) break;
                game.Input.Move(card.Node.ToWorld(card.Node.Corner + card.Node.Size / 2));
                game.Input.Press();
                game.Input.Release();
                game.Wait(1);
            }
            // Read before any restart: this is the sum the player last saw, and the one that both
            // balances are held to.
            var told = main.pickCoins;
            if (ends != "") game.Restart(killed: ends == "kills");
            game.CloseDialogs();
            game.Wait(30);
            game.CloseDialogs();
            game.Settle();
            Assert.Equal(told, game.Server.Setup.Read(game.Uid).Coins - before);
            Assert.Equal(told, game.Coins - before);
            game.Errors.Forgive("SlotUpdataAsset");
        });
}
