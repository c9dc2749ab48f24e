/*
 * Reads the weekly and the world board before and after one spin that lifts the player to level
 * 68, and checks that the rows of others don't move.
 */
using Events.Tournaments;
using Game.Account;

namespace Events.Tests.Tournaments;

public sealed class TrophyBoardsTests
{
    /// <summary>Level 68 opens the next bet.</summary>
    [Fact]
    public void Wins_of_others_stay_as_they_are_and_the_weeks_best_stand_among_the_worlds() => PlayedGame.Run(
        Seat.Seasoned with { Level = 67, Events = ["Trophy"], Start = new(2030, 1, 19, 12, 0, 0, DateTimeKind.Utc) },
        static game =>
        {
            game.Enter();
            var (week, world) = (Wins(game, "weekly"), Wins(game, "world"));
            // A weekly win above the lowest world one must stand there with the same value; a
            // missing player reads as 0 and fails.
            Assert.All(week.Where(win => win.Value > world.Values.Min()),
                win => Assert.Equal(win.Value, world.GetValueOrDefault(win.Key)));

            // One point short of the level, so the next spin's experience completes it.
            game.Server.Setup.Change(game.Uid, static call =>
                call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            game.Spin();
            Assert.Equal(68, UserProfile.Instance.lv);
            Assert.Equal(week, Wins(game, "weekly"));
            Assert.Equal(world, Wins(game, "world"));
        });

    static Dictionary<string, long> Wins(PlayedGame game, string board)
    {
        // Null means that no answer has come; an empty board ends the wait too.
        List<TrophyLeaderboard>? rows = null;
        TrophyManager.Fetch(board, answer => rows = answer);
        game.Until(() => rows != null);
        return rows!.Where(static row => !row.Who.IsOwn)
            .ToDictionary(static row => row.Who.Uid, static row => row.Who.Points);
    }
}
