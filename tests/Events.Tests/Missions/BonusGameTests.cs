/*
 * Lets a bonus game's win complete a daily mission, and expects the mission's window as soon as
 * that spin is over. Change edits the tasks in the server's records, once before the restart and
 * once in the midst of the bonus game.
 */
using Events.Missions;
using Game.Slots.Data;
using Server.Live;

namespace Events.Tests.Missions;

public sealed class BonusGameTests
{
    [Fact]
    public void A_mission_that_a_bonus_game_completes_opens_the_window_before_the_next_spin() => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            // No win before the bonus game should reach a target this high, so the mission is
            // still under way when it begins.
            Change(game, static task => (task.Data["type"], task.Data["targetx"]) = ("Win", 1_000_000_000_000L));
            game.Restart();
            game.Enter("Redavaz100E");
            BetConfig.GetInstance().MaximumBetting();
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            game.Settle();
            // With the target of 1,000,000,000,000 this leaves 999,999,999,999, and a win of a
            // single coin completes the mission.
            Change(game, static task => task["currentx"] = task["targetx"] - 1);
            game.FinishSpin();
            game.Meet<MissionMainPanelDialog>();
        });

    static void Change(PlayedGame game, Action<TaskRecord> change) => game.Server.Setup.Change(game.Uid, call =>
    {
        foreach (var task in new TaskList("DailyMission").All(call))
            if (task is { IsNode: false, Status: TaskState.Doing }) change(task);
    });
}
