/*
 * Buys coin packages and checks that what the player is shown agrees with the SuperWinner draws in
 * the server's replies. Both tests listen to those replies, one to count the wins of each
 * purchase, the other to buy until a draw has won. Fixed seeds settle how the draws fall.
 */
using Engine.Graphics;
using Game.Data;

namespace Events.Tests.WinPromotions;

public sealed class SuperWinnerTests
{
    /// <summary>An extra spin is a draw of its own. By these seeds it wins or loses after the package has lost.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(12)]
    public void Each_purchase_is_told_what_it_has_won(int seed) => PlayedGame.Run(
        Seat.Newcomer with { Level = 38, Seed = seed, Events = ["SuperWinner"] }, static game =>
        {
            var wins = 0;
            game.Server.Setup.OnAnswered = (_, call) =>
            {
                if (DictionaryUtil.GetBoolValue(call.Reply, false, "superwinner", "winAward")) wins++;
            };
            foreach (var cell in new[] { "Credits6", "Credits4", "Credits5", "Credits5" })
            {
                (wins, var before) = (0, game.Met.Count);
                game.CloseDialogs();
                game.Do("OpenShop");
                game.Meet("ShopDialog");
                game.Pay(cell + "/BuyBtn");
                // This package leads on to an extra spin that is paid for separately, so its round
                // can bring two wins and then needs two success dialogs.
                if (cell == "Credits4")
                {
                    game.Meet("ExtraSpinDialog");
                    game.Pay("Offer/BtnAccept");
                    game.Click("Result/BtnCollect");
                }
                game.CloseDialogs();
                // Only dialogs met since this round began are counted, so a loss must show none.
                Assert.Equal(wins, game.Met.Skip(before).Count("SuperWinnerSuccessDialog".Equals));
            }
        });

    /// <summary>The medal that its window shows is nothing that the letter pays.</summary>
    [Fact]
    public void A_letter_names_what_a_purchase_has_won() => PlayedGame.Run(
        Seat.Seasoned with { Seed = 8, Events = ["SuperWinner"], Greeted = true, Prepare = Seat.Welcomed },
        static game =>
        {
            var won = false;
            game.Server.Setup.OnAnswered = (_, call) =>
            {
                // Replies without a draw leave the last result as it was.
                if (DictionaryUtil.GetDictionaryValue(call.Reply, "superwinner") is { } draw)
                    won = DictionaryUtil.GetBoolByKey(draw, "winAward");
            };
            while (!won)
            {
                game.CloseDialogs();
                game.Do("OpenShop");
                game.Pay("Credits5/BuyBtn");
                game.Meet("PurchaseSuccessDialog");
            }
            game.Restart(killed: true);
            game.Meet("SuperWinnerSuccessDialog");
            // The success window is cut off before it is collected, and the letter in the inbox
            // must still name the prize.
            game.Restart(killed: true);
            game.Do("OpenInbox");
            var inbox = game.Meet("InboxDialog");
            Assert.Contains("405,000,000 COINS + 6 HRS TURBO",
                inbox.Node.GetAllBelow<Label>(hidden: false).Select(static label => label.Text));
        });
}
