/*
 * Shows in the lobby how a level clash stands: progress is written on the server, and after a
 * restart the badge must count what is left. A welcomed player is also met by the goal's dialog on
 * arrival.
 */
using Server.Live;

namespace Events.Tests.LevelClash;

public sealed class ClashBadgeTests
{
    /// <summary>
    /// Both cases rest on a goal of six levels: 6 - 4 leaves 2, and 6 - 5 leaves 1, where the word
    /// turns singular.
    /// </summary>
    [Theory]
    [InlineData(4, "2 LEVELS LEFT")]
    [InlineData(5, "1 LEVEL LEFT")]
    public void The_lobbys_badge_counts_the_levels_that_are_left(long gained, string text) => PlayedGame.Run(
        Seat.Seasoned with { Level = 22, Events = ["LevelClash"] }, game =>
        {
            game.Server.Setup.Change(game.Uid,
                call => new TaskList("LevelClash").All(call)[0].Data["currentx"] = gained);
            game.Restart();
            Assert.Equal(text, game.Text("LevelClashBuffPanel/Animation"));
        });

    [Fact]
    public void An_arrival_invites_to_the_goal() => PlayedGame.Run(
        Seat.Seasoned with { Level = 22, Greeted = true, Prepare = Seat.Welcomed, Events = ["LevelClash"] },
        static game => game.Meet("LevelClashTargetDialog"));
}
