/*
 * Checks that an event gives a new goal once the prize of yesterday's has been collected. Reach
 * makes today's goal reached on the server and returns its token; the test then passes midnight,
 * takes the prize in its dialog and compares the token of the event's Dash task with the old one.
 * One theory keeps the game open and goes through the lobby, the other restarts and opens the
 * dialog by an action.
 */
using Game.Data;
using Game.Features;
using Server.Live;
using static Game.Data.DictionaryUtil;

namespace Events.Tests.Days;

/// <summary>
/// The goal of the day is reached in the evening and its prize collected after midnight.
/// </summary>
public sealed class DailyGoalAfterMidnightTests
{
    /// <summary>The prize is some of the event's own cards.</summary>
    [Theory]
    [InlineData("SecPickGame", "Ledge/BtnDash", "SecPickGameDashDialog")]
    [InlineData("CircleRoadGame", "", "CircleRoadGameDashAwardDialog")]
    public void The_new_days_goal_follows_at_once(string key, string button, string prize) => PlayedGame.Run(
        Seat.Seasoned with { Events = [key], Start = new(2030, 1, 15, 23, 0, 0, DateTimeKind.Utc) }, game =>
    {
        var reached = Reach(game, key);
        // From 23:00 to about 01:00, in the same running game.
        game.Skip(TimeSpan.FromHours(2));
        game.CloseDialogs();
        game.Click($"Lobby{key}Button");
        // An empty button means that the prize's dialog comes up as soon as the event is entered.
        if (button != "") game.Click(button);
        game.Meet(prize);
        game.Click(prize + "/ContentPanel/BtnAccept");
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        var next = LiveEvents.Find(key)!.Dash.Task!;
        Assert.True(next.token != reached && next.IsTaskDoing(), $"{reached}, then {next.token}, {next.status}");
    });

    /// <summary>Coins and gems touch nothing else of the event.</summary>
    [Theory]
    [InlineData("BingoGame", "BingoGameDashSettlementDialog", 0)]
    [InlineData("CookingMaster", "CookingMasterDashDialog", 0)]
    [InlineData("CircleRoadGame", "CircleRoadGameDashAwardDialog", 1)]
    public void It_follows_a_prize_of_coins_too(string key, string prize, int day) => PlayedGame.Run(
        Seat.Seasoned with { Events = [key], Start = new(2030, 1, 15, 23, 0, 0, DateTimeKind.Utc) }, game =>
    {
        // CircleRoadGame goes on to the 16th, since its goal of the 15th pays cards, as tested
        // above. With 0 the others restart on the same day.
        game.Restart(days: day);
        game.CloseDialogs();
        var reached = Reach(game, key);
        // 0.4 days are 9.6 hours, so an evening at 23:00 becomes the next morning at about 08:36.
        game.Restart(days: 0.4);
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = prize });
        game.Meet(prize);
        if (key != "CookingMaster") Assert.DoesNotContain("tomorrow", game.Text(prize + "/ContentPanel/Text"));
        game.Click(prize + "/ContentPanel/BtnAccept");
        game.Wait(2);
        var next = LiveEvents.Find(key)!.Dash.Task!;
        Assert.True(next.token != reached && next.IsTaskDoing(), $"{reached}, then {next.token}, {next.status}");
    });

    /// <summary>Gives back the id of today's goal.</summary>
    static string Reach(PlayedGame game, string key)
    {
        // Sets each goal in the event's list to reached, whichever of them is today's. The status
        // is stored as a long, hence the cast.
        game.Server.Setup.Change(game.Uid, call =>
        {
            foreach (var goal in GetDictionaryValue(call.Player.State, "tasks", key + "Task")!.Values.Cast<Dict>())
                goal["status"] = (long)TaskState.Reached;
        });
        // The client takes up the changed status only with a new start, so the token is read after
        // it.
        game.Restart();
        game.CloseDialogs();
        return LiveEvents.Find(key)!.Dash.Task!.token;
    }
}
