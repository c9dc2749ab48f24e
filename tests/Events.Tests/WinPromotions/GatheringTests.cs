using Game.Data;
using Game.Features.Kit;

namespace Events.Tests.WinPromotions;

public sealed class GatheringTests
{
    /// <summary>The next start pays it, and there it counts as the win that it would have been.</summary>
    [Fact]
    public void A_win_that_the_game_was_closed_over_counts() => PlayedGame.Run(
        Seat.Seasoned with { Level = 100, Events = ["WinAgain", "MegaWinner"] }, static game =>
        {
            game.Buy("Shop_9_99");
            game.Enter("Zidur20E");
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            var coins = game.Coins;
            game.Restart(killed: true);
            game.CloseDialogs();
            var won = game.Coins - coins;
            Assert.True(won > 0);
            Assert.Equal(won, Gathered("WinAgain", "extraCoins"));
            Assert.InRange(Gathered("MegaWinner", "CashCoins"), won, 10 * won);
        });

    static long Gathered(string promotion, string coins) =>
        DictionaryUtil.GetLongByKey(new PlainEvent(promotion).Buff?.ExtraData, coins);
}
