/*
 * Ends a season in the division below the top and in the top one, and reads whether the level
 * dialog's text speaks of rising.
 */
using Events.Leagues;
using Server.Events.Leagues;
using Server.Features;

namespace Events.Tests.Leagues;

public sealed class TopDivisionTests
{
    /// <summary>Nothing lies above the last division, so the season's end invites nobody there to rise.</summary>
    [Theory]
    [InlineData(10, 2_000_000_000, false)]
    [InlineData(9, 1000, true)]
    public void The_seasons_end_invites_to_rise_only_where_there_is_a_higher_division(long division, long points,
        bool invites) => PlayedGame.Run(Seat.Seasoned with
    {
        Events = ["Leagues"],
        Prepare = (server, uid) => server.Setup.Change(uid, call =>
            call.Player.Part("LeagueForGood")["lv"] = division),
    }, game =>
    {
        game.Enter();
        game.Spin();
        // The spin comes first, and the points then replace whatever it brought.
        game.Server.Setup.Change(game.Uid, call =>
            FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = points);
        game.Restart(days: 7);
        // Every dialog on the way is answered until the level dialog lies on top, with 120 as the
        // limit for the wait.
        game.Until(() =>
        {
            game.Answer();
            return game.Dialogs is [.., BrixaLeaguesLevelDialog];
        }, 120);
        Assert.Equal(invites, game.Text("BrixaLeaguesLevelDialog/ContentPanel/Text").Contains("rise"));
    });
}
