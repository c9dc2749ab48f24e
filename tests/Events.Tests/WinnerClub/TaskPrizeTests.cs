/*
 * Follows the prizes of the club's daily tasks from the server to what the player sees: balances,
 * the bar of points and the factors of two boosters. Finish is the shared step, which prepares the
 * task list on the server so that a single spin ends a chosen task. Factors reads both multipliers
 * from the client's buffs, and the booster tests compare it as the clock moves on. The membership
 * is given before the restart, and the club entered after it.
 */
using Events.WinnerClub;
using Game.Account;
using Game.Data;
using Server.Economy;
using Server.Live;

namespace Events.Tests.WinnerClub;

/// <summary>What the club's daily tasks pay.</summary>
public sealed class TaskPrizeTests
{
    static WinnerClubManager Club => WinnerClubManager.Instance;

    /// <summary>They come with the spin that ends the task, and no dialog tells them.</summary>
    [Theory]
    [InlineData(1)] // Gems.
    [InlineData(4)] // Coins.
    public void Prizes_reach_the_balance_on_the_screen(int task) => PlayedGame.Run(
        Seat.Seasoned with { Level = 140, Events = ["WinnerClub"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.EnterClub();
            Finish(game, task);
            game.Wait(3);
            // The balances the game holds are compared with the numbers written in the top bar, so
            // a prize that is booked but not shown fails here.
            Assert.Equal((game.Coins, UserProfile.Instance.gems),
                (game.Number("TopBar/Middle/Coins"), game.Number("TopBar/Middle/Gems")));
            // Forgetting the dialogs met so far leaves only those of the next start to be
            // searched.
            game.Met.Clear();
            game.Restart();
            game.CloseDialogs();
            Assert.DoesNotContain("PlayedOutDialog", game.Met);
        });

    /// <summary>The points for the next card have just begun anew.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_task_fills_no_bar_of_points(bool earned) => PlayedGame.Run(
        Seat.Seasoned with { Level = 140, Events = ["WinnerClub"] }, game =>
        {
            if (earned)
            {
                // Ten points short of the 5000 a card costs, so the hourly bonus collected below
                // earns the card and sets the points back to 0. In the other case the card is
                // simply given, and no points were ever earned.
                game.Server.Setup.Change(game.Uid, static call => call.Player.Record["winnerClubPoint"] = 4990L);
                game.Restart();
                game.CloseDialogs();
                game.Click("Hourly/BtnCollect");
                game.Click("LuckyCoins/CollectPanel/BtnAccept");
            }
            else game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.EnterClub();
            Assert.Equal(0, UserProfile.Instance.winnerClubPoint);
            game.Server.Setup.Change(game.Uid,
                static call => new TaskList("WinnerClubTask").All(call)[0].Data["currentx"] = 19L);
            // The spin is started but not waited for, because the panel has to be read while it
            // still announces the finished task.
            game.StartSpin();
            game.Until(() => game.Shows("WinnerClubPanel/Points/Source")
                && game.Text("WinnerClubPanel/Points/Source") == "CLUB TASK 1 DONE!");
            Assert.Equal("0/5000", game.Text("WinnerClubPanel/Points/Slider/Text"));
        });

    [Fact]
    public void Todays_boosters_go_on_when_yesterdays_better_ones_have_ended() => PlayedGame.Run(
        Seat.Seasoned with { Level = 140, Events = ["WinnerClub"],
            Start = new(2030, 1, 15, 18, 0, 0, DateTimeKind.Utc) },
        static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.EnterClub();
            // Each booster lasts about a day from its task. The better pair comes on the 15th at
            // 18:00, the weaker 22 hours later, at 16:00. At 19:00 the better pair has ended and
            // (1.3, 1.6) holds; it still does 18 hours later, at 13:00 on the 17th, and at 17:00
            // both have run out.
            Finish(game, 4);
            Assert.Equal((1.5, 3), Factors);
            game.Restart(days: 22 / 24.0);
            game.EnterClub();
            Finish(game, 2);
            Assert.Equal((1.5, 3), Factors);
            game.Restart(days: 3 / 24.0);
            Assert.Equal((1.3, 1.6), Factors);
            game.Restart(days: 18 / 24.0);
            Assert.Equal((1.3, 1.6), Factors);
            game.Restart(days: 4 / 24.0);
            Assert.Equal((1, 1), Factors);
        });

    [Fact]
    public void Todays_boosters_take_over_at_the_moment_in_which_yesterdays_end() => PlayedGame.Run(
        Seat.Seasoned with { Level = 140, Events = ["WinnerClub"],
            Start = new(2030, 1, 15, 8, 0, 0, DateTimeKind.Utc) },
        static game =>
        {
            // Both pairs start together, the better for 10 minutes and the weaker for 20, so the
            // weaker must show as soon as the better ends.
            game.Server.Setup.Change(game.Uid, static call => Awards.Give(call,
            [
                Booster("LevelUpFaster", 10, 1.5), Booster("DailyRewardBooster", 10, 3),
                Booster("LevelUpFaster", 20, 1.3), Booster("DailyRewardBooster", 20, 1.6),
            ]));
            game.Restart();
            game.CloseDialogs();
            game.Skip(TimeSpan.FromMinutes(9));
            // The shop is opened in the ninth minute and stays open across the change, so its text
            // has to follow by itself within the tenth of a second allowed below.
            game.Click("TopBar/Middle/Coins/BtnBuy");
            game.Meet("ShopDialog");
            Assert.Equal("300%", game.Text("CollectBonus/WinnerClub/Text"));
            game.Until(static () => Factors != (1.5, 3));
            game.Wait(0.1);
            Assert.Equal((1.3, 1.6), Factors);
            Assert.Equal("160%", game.Text("CollectBonus/WinnerClub/Text"));
        });

    static Dict Booster(string kind, int minutes, double factor) => new()
    {
        ["Type"] = kind, ["Count"] = minutes, ["ExtraData"] = new Dict { ["Multiplier"] = factor },
    };

    static (double, double) Factors => (Factor("LevelUpFaster"), Factor("DailyRewardBooster"));

    /// <summary>
    /// The default of 1 stands for no boost, which is why (1, 1) is expected once both boosters
    /// have ended.
    /// </summary>
    static double Factor(string buff) => DictionaryUtil.GetDoubleByKey(
        BuffDataManager.Instance.GetBuffNodeByKey(buff)?.ExtraData, "Multiplier", 1);

    /// <summary>
    /// Counts tasks from 0 and needs the player at a club machine. Earlier tasks are marked as done
    /// and the chosen one is put one short of its target. With task 2, tasks 0 and 1 are marked,
    /// the spin ends the third, and the count must be 3.
    /// </summary>
    static void Finish(PlayedGame game, int task)
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            var tasks = new TaskList("WinnerClubTask").All(call);
            foreach (var earlier in tasks.Take(task)) earlier.Data["status"] = 2L;
            tasks[task].Data["currentx"] = DictionaryUtil.GetLongByKey(tasks[task].Data, "targetx") - 1;
        });
        game.Spin();
        Assert.Equal(task + 1, Club.GetDoneTaskCount());
    }
}
