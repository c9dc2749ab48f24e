using Events.Leagues;
using Server.Events.Leagues;
using Server.Features;

namespace Events.Tests.Leagues;

public sealed class SeasonEndTests
{
    [Fact]
    public void A_season_that_the_player_closes_during_a_spin_isnt_shown_again() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Leagues"] }, game =>
        {
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 90_000);
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            game.StartSpin();
            game.Stage.Clock.Skip(TimeSpan.FromDays(7.1));
            game.Wait(0.2);
            game.Click("SlotBrixaLeaguesButton");
            game.Meet<BrixaLeaguesResultDialog>();
            game.CloseDialogs();
            game.FinishSpin();
            game.Wait(5);
            Assert.Single(game.Met, nameof(BrixaLeaguesResultDialog));
        });
}
