/*
 * Checks at several levels that the clash's goal is neither trivial nor out of reach, by dividing
 * the experience it takes by the highest bet.
 */
using Game.Data;
using Server.Economy;
using Server.Live;

namespace Events.Tests.LevelClash;

/// <summary>
/// Range takes a start and a count: a goal of 6 at level 50 sums levels 50 to 55. The result must
/// lie between 100 and 2,400 spins.
/// </summary>
public sealed class ClashPaceTests
{
    /// <summary>An hour is 600 spins, and a round has four days.</summary>
    [Theory]
    [InlineData(50)]
    [InlineData(120)]
    [InlineData(169)]
    [InlineData(250)]
    [InlineData(300)]
    [InlineData(500)]
    [InlineData(700)]
    public void An_hour_a_day_at_the_highest_bet_reaches_the_goal(int level) => PlayedGame.Run(
        Seat.Seasoned with { Level = level, Events = ["LevelClash"] }, game =>
            game.Server.Setup.Change(game.Uid, call => Assert.InRange(
                Enumerable.Range(level, DictionaryUtil.GetIntByKey(
                    new TaskList("LevelClash").All(call)[0].Data, "targetx")).Sum(call.World.Levels.Exp) / Bets.Highest(call), 100, 4 * 600)));
}
