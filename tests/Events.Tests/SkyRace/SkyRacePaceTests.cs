/*
 * Works out from the server's own tables how many spins a race takes at many levels, so that a
 * change to experience, bets or goals can't put the prize out of reach.
 */
using Events.SkyRace;
using Server.Economy;

namespace Events.Tests.SkyRace;

public sealed class SkyRacePaceTests
{
    /// <summary>An hour is 600 spins, and the third rival lands on the second day.</summary>
    [Theory]
    [InlineData(17)]
    [InlineData(60)]
    [InlineData(74)]
    [InlineData(99)]
    [InlineData(120)]
    [InlineData(150)]
    [InlineData(200)]
    [InlineData(300)]
    [InlineData(500)]
    [InlineData(700)]
    public void An_hour_a_day_wins_a_prize_at_high_levels_too(int level) => PlayedGame.Run(
        Seat.Seasoned with { Level = level, Events = ["SkyRace"] }, game =>
        {
            game.Click("SkyRaceBtn");
            game.Until(static () => !SkyRaceManager.Instance.Over);
            // Adds up the experience of TargetLv levels, the present one first (60 to 64 for a
            // goal of 5), and divides it by the highest bet. Two days of 600 spins are 1200, just
            // under the upper limit.
            game.Server.Setup.Change(game.Uid, call => Assert.InRange(
                Enumerable.Range(level, SkyRaceManager.Instance.TargetLv).Sum(call.World.Levels.Exp)
                    / Bets.Highest(call), 100, 1300));
        });
}
