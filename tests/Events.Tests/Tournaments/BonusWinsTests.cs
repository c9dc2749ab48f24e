/*
 * Plays one bought bonus game and checks where its win goes: onto the player's trophy board, and
 * by half into the booster's extra coins, which are paid out later. Board reads the server's state
 * and Extra the client's buff, so the two sides are checked against each other.
 */
using Events.WinnerClub;
using Game.Data;
using Server.Events.Tournaments;
using Server.Features;

namespace Events.Tests.Tournaments;

public sealed class BonusWinsTests
{
    [Fact]
    public void What_a_bonus_game_wins_stands_on_the_machines_board_and_is_boosted() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["Trophy", "WinnerBooster"] }, static game =>
        {
            game.Enter("Redavaz100E");
            WinnerBoosterPanel.OpenDeals();
            game.Pay("Deal2/BuyBtn");
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            game.Settle();
            // Taken while the bonus game still runs, so what the board gains afterwards is its win
            // alone.
            var (wins, extra) = (Board(), Extra());
            game.FinishSpin();
            game.Settle();
            var won = Assert.Single(Board().Except(wins));
            // Whole-number division: a win of 1001 adds 500.
            extra += won / 2;
            Assert.Equal(extra, Extra());

            var coins = game.Coins;
            game.Skip(days: 0.5);
            game.Click("WinnerBoosterRewardDialog/ContentPanel/BtnAccept");
            game.Settle();
            Assert.Equal(coins + extra, game.Coins);

            List<long> Board()
            {
                List<long> board = [];
                game.Server.Setup.Change(game.Uid, call => board = FeatureTable.Get<TrophyEvent>().StateOf(call)!
                    .Best.GetValueOrDefault("Redavaz100E", []).ConvertAll(static win => win.Coins));
                return board;
            }

            static long Extra() =>
                DictionaryUtil.GetLongByKey(WinnerBoosterPanel.Booster.Buff?.ExtraData, "extraCoins");
        });
}
