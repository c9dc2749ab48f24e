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
                if (cell == "Credits4")
                {
                    game.Meet("ExtraSpinDialog");
                    game.Pay("Offer/BtnAccept");
                    game.Click("Result/BtnCollect");
                }
                game.CloseDialogs();
                Assert.Equal(wins, game.Met.Skip(before).Count("SuperWinnerSuccessDialog".Equals));
            }
        });
}
