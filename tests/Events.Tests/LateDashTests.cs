/*
 * Carries a reached daily goal over midnight and checks that a fresh one follows. The goals are
 * set to reached on the server, and a restart lets the game load them. Two hours from 23:00 UTC
 * lead into the next day, where the prize is collected and one spin is made.
 */
using Game.Data;
using Game.Features;
using Server.Live;
using static Game.Data.DictionaryUtil;

namespace Events.Tests;

/// <summary>
/// The goal of the day is reached in the evening and its prize, which is some of the event's own cards, collected after
/// midnight.
/// </summary>
public sealed class LateDashTests
{
    [Theory]
    [InlineData("SecPickGame", "Ledge/BtnDash", "SecPickGameDashDialog")]
    [InlineData("CircleRoadGame", "", "CircleRoadGameDashAwardDialog")]
    public void The_new_days_goal_follows_at_once(string key, string button, string prize) => PlayedGame.Run(
        Seat.Seasoned with { Events = [key], Start = new(2030, 1, 15, 23, 0, 0, DateTimeKind.Utc) }, game =>
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            foreach (var goal in GetDictionaryValue(call.Player.State, "tasks", key + "Task")!.Values.Cast<Dict>())
                goal["status"] = (long)TaskState.Reached;
        });
        game.Restart();
        game.CloseDialogs();
        // The token is kept from before midnight, to tell the old goal from the next.
        var reached = LiveEvents.Find(key)!.Dash.Task!.token;
        game.Skip(TimeSpan.FromHours(2));
        game.CloseDialogs();
        game.Click($"Lobby{key}Button");
        // An empty name means that the lobby's button leads to the prize by itself.
        if (button != "") game.Click(button);
        game.Meet(prize);
        game.Click(prize + "/ContentPanel/BtnAccept");
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        var next = LiveEvents.Find(key)!.Dash.Task!;
        Assert.True(next.token != reached && next.IsTaskDoing(), $"{reached}, then {next.token}, {next.status}");
    });
}
