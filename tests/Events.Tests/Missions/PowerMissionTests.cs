/*
 * Checks when the power mission is announced and that its dialog stays open while a prize is
 * collected from it. The first test drives automatic spins through the day's missions by setting
 * each one a single step short on the server, then rests and counts the announcements. The second
 * opens the announcement directly after points were given.
 */
using Engine.Input;
using Events.Missions.Daily;
using Events.Missions.Pass;
using Game.Data;
using Game.Slots.Data;

namespace Events.Tests.Missions;

public sealed class PowerMissionTests
{
    static DailyMissionManager Daily => DailyMissionManager.Instance;

    /// <summary>Automatic spins go on through all missions of the day, the power mission too if they last.</summary>
    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(false, true, 1)]
    [InlineData(true, false, 0)]
    public void After_automatic_spins_it_is_announced_at_home_unless_they_have_finished_it(bool last, bool leaves, int times) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 22, Events = ["DailyMission", "MissionPass"], Greeted = true, Prepare = Seat.Welcomed,
        }, game =>
    {
        game.Enter();
        BetConfig.GetInstance().MaximumBetting();
        // Holding the button for two seconds starts the automatic spins, which run until autoRun
        // is cleared below.
        game.Input.Press(game.Find("BottomBar/BtnSpin"));
        game.Wait(2);
        game.Input.Release();
        // Without last the loop stops as soon as the power mission is the current one. With last
        // it goes on until no mission is left.
        while (Daily.GetCurrentMission() is { } mission && (last || mission != Daily.GetPowerMission()))
        {
            var list = mission == Daily.GetPowerMission() ? "PowerMission" : "DailyMission";
            game.Server.Setup.Change(game.Uid, call =>
            {
                var task = DictionaryUtil.GetDictionaryValue(call.Player.Part("tasks"), list, mission.token)!;
                // A target of 10 becomes a count of 9, so the next step that counts finishes the
                // mission.
                task["currentx"] = DictionaryUtil.GetLongByKey(task, "targetx") - 1;
            });
            // It begins at 0 when the one before is collected.
            game.Within(20, () => Daily.GetCurrentMission() != mission);
        }
        // Gives the announcement time to come up wrongly while the spins still run.
        game.Wait(20);
        Assert.DoesNotContain("PowerMissionTipDialog", game.Met);

        game.Machine.autoRun = false;
        if (leaves) game.GoToLobby();
        // Six rounds of 20 seconds let a dialog that waits behind others come up, and would also
        // reveal a repeated one.
        for (var rest = 0; rest < 6; rest++)
        {
            game.CloseDialogs();
            game.Wait(20);
        }
        Assert.Equal(times, game.Met.Count(static name => name == "PowerMissionTipDialog"));
    });

    [Fact]
    public void A_step_that_is_collected_in_its_announcement_shows_its_prize_there() => PlayedGame.Run(
        Seat.Seasoned with { Level = 22, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "MissionPoint", 30);
            game.Restart();
            game.CloseDialogs();
            MissionPassManager.Instance.Open<PowerMissionTipDialog>("PowerMissionTip");
            game.Click("PowerMissionTipDialog/ContentPanel/AwardLinePanel/1");
            game.Then("MissionPointSettlementDialog");
            // The settlement has come up by now, and the announcement must still be there beneath
            // it.
            Assert.True(game.Shows("PowerMissionTipDialog"));
        });
}
