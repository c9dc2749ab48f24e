/*
 * Plays one evening in two runs on the same folder, the second with a clock set 30 days earlier,
 * and then puts the clock back once more while the game is open. The first run notes when the
 * bingo and the buff end. GoesOn compares against these after each step back, and checks that
 * neither the daily bonus nor the hourly coins come early.
 */
using Events.Bingo;
using Game.Account;
using Game.Bonuses.Hourly;
using Game.Core;
using Game.Lobby;
using Server.Events.Bingo;
using Server.Features;

namespace Events.Tests.Days;

public sealed class ClockPutBackTests : IDisposable
{
    const int Month = 30;

    /// <summary>The second day of a week of bingo.</summary>
    readonly Seat _seat = Seat.Seasoned with
    {
        Level = 45, ByCalendar = true, Greeted = true, Prepare = Seat.Welcomed,
        Start = new(2030, 12, 24, 20, 0, 0, DateTimeKind.Utc),
        Folder = Directory.CreateTempSubdirectory("clock-").FullName,
    };

    /// <summary>
    /// The folder carries the saved game from the first run to the second, so it may go only after
    /// the whole test.
    /// </summary>
    public void Dispose() => Directory.Delete(_seat.Folder, recursive: true);

    /// <summary>Between two starts of the program, and once while the game is open.</summary>
    [Fact]
    public void An_evening_goes_on_and_brings_nothing_twice_though_the_clock_is_put_back_a_month()
    {
        DateTime end = default, buff = default;
        PlayedGame.Run(_seat, game =>
        {
            game.Meet("DailyBonusDialog");
            game.CloseDialogs();
            game.Server.Setup.Give(game.Uid, "DoubleXp", 300);
            game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<BingoEvent>().StateOf(call)!.Score = 77);
            game.Restart();
            game.CloseDialogs();
            Assert.True(Collects(game));
            (end, buff) = (BingoGameManager.Instance.GetExpireDateTime(), Buff());
        });
        // Without Prepare the second run starts from the save that the first one left.
        PlayedGame.Run(_seat with { Start = _seat.Start.AddDays(-Month), Prepare = null }, game =>
        {
            GoesOn(game);
            game.Skip(days: -Month);
            GoesOn(game);
            game.Met.Clear();
            // A single day on the clock that was put back must bring the daily bonus again, not a
            // wait of two months.
            game.Restart(days: 1);
            game.Meet("DailyBonusDialog");
            game.CloseDialogs();
            Assert.Equal((end, 77), (BingoGameManager.Instance.GetExpireDateTime(), BingoGameManager.Instance.Score));
        });

        void GoesOn(PlayedGame game)
        {
            game.CloseDialogs();
            Assert.DoesNotContain("DailyBonusDialog", game.Met);
            Assert.Equal((end, buff, 77),
                (BingoGameManager.Instance.GetExpireDateTime(), Buff(), BingoGameManager.Instance.Score));
            // Coins were collected just before, by the first run or the previous GoesOn, so none
            // may be ready until the 61 minutes have passed.
            Assert.False(Collects(game));
            game.Skip(TimeSpan.FromMinutes(61));
            Assert.True(Collects(game));
        }
    }

    static DateTime Buff() => BuffDataManager.Instance.GetBuffNodeByKey("DoubleXp")!.GetExpireDateTime();

    /// <summary>
    /// Really takes the coins when they are ready, so calling it starts the next wait. It is true
    /// only if the balance has grown.
    /// </summary>
    static bool Collects(PlayedGame game)
    {
        if (!LobbyBottomAwardMgr.IsSuperCoinsCollcet()) return false;
        var before = game.Coins;
        game.Click("Hourly/BtnCollect");
        game.Click("SuperCoins/CollectPanel/BtnAccept");
        game.CloseDialogs();
        return game.Coins > before;
    }
}
