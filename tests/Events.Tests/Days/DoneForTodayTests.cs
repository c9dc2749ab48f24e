/*
 * Checks that banners and invitations keep quiet once the day's share is used up, and return the
 * next day. The three actions Dash, Boxes and Card write such a used-up day straight into the
 * player's state on the server. One test applies them to a running account and restarts, the other
 * as the account is prepared, and then counts the invitations over several visits.
 */
using Game.Actions;
using Game.Data;
using Server;
using Server.Events.Missions;
using Server.Features;
using Server.Live;
using Server.Requests;
using static Server.Live.TaskState;

namespace Events.Tests.Days;

/// <summary>What the player has had for today calls him again on another day.</summary>
public sealed class DoneForTodayTests
{
    static readonly Seat Morning = Seat.Seasoned with
    {
        Level = 45, Greeted = true, Start = new(2030, 3, 4, 7, 30, 0, DateTimeKind.Utc),
    };

    static readonly Action<Call> Dash = static call =>
        new TaskList("CookingMasterTask").All(call).ForEach(static task => task.Status = Claimed);

    static readonly Action<Call> Boxes = static call =>
    {
        var boxes = FeatureTable.Get<DailyMissionChallenge>().StateOf(call)!;
        // Takes the end of the day from DailyMissions, so the finished boxes belong to the round
        // that is running now and lose their hold when it ends.
        boxes.DayEnd = FeatureTable.Get<DailyMissions>().DayEnd(call);
        boxes.Finished = boxes.Collected = true;
    };

    static readonly Action<Call> Card = static call =>
        call.Player.Part("ScratchBonus")["day"] = TimeMark.DayStart(call.Now);

    [Theory]
    [InlineData("Cooking", "CookingMasterDash")]
    [InlineData("DailyMissionChallenge", "DailyMissionChallenge")]
    public void Its_banner_rests_until_tomorrow(string name, string banner) => PlayedGame.Run(
        Morning with { Greeted = false, Events = ["DailyMission", name] }, game =>
    {
        // Seen before the change too, or a banner that never shows would pass the next check.
        Assert.True(IsUp());
        game.Server.Setup.Change(game.Uid, name == "Cooking" ? Dash : Boxes);
        game.Restart();
        Assert.False(IsUp());
        game.Restart(days: 1);
        Assert.True(IsUp());

        bool IsUp() => LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(0)
            .Exists(item => item.CarouselAdKey == banner);
    });

    /// <summary>A round has one invitation.</summary>
    [Theory]
    [InlineData("DailyMissionChallenge", "DailyMissionChallengeActivityDialog")]
    [InlineData("ScratchCard", "ScratchCardNoticeDialog")]
    public void An_arrival_invites_to_it_on_another_day(string name, string invitation) => PlayedGame.Run(Morning with
    {
        Events = ["DailyMission", name],
        Prepare = (server, uid) => server.Setup.Change(uid, call =>
        {
            call.SetGroup("welcome", true);
            call.Player.Part("extra")["email"] = "a@b.example";
            (name == "ScratchCard" ? Card : Boxes)(call);
        }),
    }, game =>
    {
        List<int> days = [];
        for (var visit = 0; visit < 8; visit++)
        {
            game.CloseDialogs();
            // Each visit adds its day at most once, and Met is cleared after it, so a second
            // invitation on the same day would show as a second entry.
            if (game.Met.Contains(invitation)) days.Add(Game.Core.ServerTime.Now.Day);
            game.Met.Clear();
            // Steps of 4.8 hours from 07:30: visits one to four fall on 4 March, the fourth at
            // about 21:54, and five to eight on the 5th. The expected single 5 therefore means
            // none on the day already used, and one in four visits on the next.
            game.Restart(days: 0.2);
        }
        Assert.Equal([5], days);
    });
}
