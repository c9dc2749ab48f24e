/*
 * Checks what a player hears of a night that ended without him, and that a night doesn't begin
 * before his game can show it.
 */
using Events.DefendFarm;

namespace Events.Tests.DefendFarm;

public sealed class LostNightTests
{
    /// <summary>The same night tells so when it ends in the open game.</summary>
    [Fact]
    public void Who_was_away_as_the_last_cow_went_hears_of_it_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 95, Events = ["DefendFarm"] }, static game =>
        {
            DefendFarmStory.Begin(game);
            game.CloseDialogs();
            // 0.03 days are about 43 minutes, longer than the half hour of a night, so without a
            // defence the herd is gone.
            game.Restart(days: 0.03);
            game.Met.Clear();
            game.CloseDialogs();
            game.Enter();
            game.Wait(10);
            game.CloseDialogs();
            Assert.Contains(nameof(DefendFarmMainDialog), game.Met);
            game.Met.Clear();
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            game.Wait(10);
            game.CloseDialogs();
            Assert.DoesNotContain(nameof(DefendFarmMainDialog), game.Met);
        });

    [Fact]
    public void The_first_night_waits_for_a_game_that_shows_the_farm() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter();
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        // The event starts on the server while the open game was loaded without it.
        game.Server.Setup.StartEvent("DefendFarm");
        game.Spin();
        game.Restart(days: 0.1);
        DefendFarmStory.Begin(game);
        // A night begun by that spin would be long over after 2.4 hours; six cows mean that it
        // starts just now.
        Assert.Equal(6, DefendFarmManager.Instance.mCowList.Count);
    });
}
