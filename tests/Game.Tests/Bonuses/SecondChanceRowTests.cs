using Engine.Objects;
using Game.Bonuses.Hourly;
using Game.Dialogs;

namespace Game.Tests.Bonuses;

public sealed class SecondChanceRowTests
{
    /// <summary>More comes with the package than the row shows; its button lists the rest.</summary>
    [Theory]
    [InlineData(typeof(DealWheelDialog))]
    [InlineData(typeof(LotteryGamePayDialog))]
    public void All_that_comes_with_a_paid_round_can_be_looked_at(Type dialog)
    {
        using var game = new PlayedGame(Seat.Newcomer with
        {
            Level = 40, Coins = 60_000_000, Events = ["WinAgain", "BrixaLotto"],
        });
        if (dialog == typeof(DealWheelDialog)) DialogManager.Open<DealWheelDialog>();
        else DialogManager.Open<LotteryGamePayDialog>();
        game.Meet(dialog.Name);
        var more = game.Find("PurchaseBenefits/MoreBtn");
        Assert.InRange(more.ToWorld(more.Corner + more.Size).X, 0, 640);
        game.Click(more);
        game.Meet("ShopMoreDialog");
        // The back key leaves the list, and then the offer.
        for (var presses = 0; presses < 2; presses++, game.Wait(1)) game.Back();
        Assert.Empty(game.Dialogs);
    }
}
