/*
 * Plays whole games up to a new level and checks how its notices reach the player: one at a time,
 * none lost, and none repeated in the next machine. Each test hands a seat and a script to
 * PlayedGame.Run, and the script advances the game itself, either through helpers that wait or
 * frame by frame with Step. The frame loops read the open TipPanel nodes before each step, because
 * a notice that came and went between two looks would be missed.
 */
using Engine.Input;
using Events.Missions;
using Game.Account;
using Game.Core;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Game.UI.Tips;

namespace Events.Tests.Missions;

/// <summary>A new level opens a machine and the missions, and all three are told in the same place.</summary>
public sealed class NewLevelTests
{
    [Fact]
    public void They_are_told_one_after_another() => PlayedGame.Run(
        Seat.Seasoned with { Level = 2, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.Enter();
            game.SpinUntil(static () => UserProfile.Instance.lv >= 3);
            HashSet<Type> told = [];
            for (var frame = 0; frame < 20 * 60 && told.Count < 3; frame++)
            {
                // Compares exact types, and Intersect drops duplicates, so two open panels of one
                // type count as one here.
                var open = game.Stage.Root.GetAllBelow<TipPanel>()
                    .Where(static tip => tip.open).Select(static tip => tip.GetType())
                    .Intersect([typeof(LevelUpPanel), typeof(UnlockMachineTipsPanel), typeof(NewMissionTip)]).ToList();
                Assert.True(open.Count < 2, string.Join(" and ", open.Select(static tip => tip.Name)));
                told.UnionWith(open);
                game.Step();
            }
            // The loop also ends after 1200 frames, so this count tells success from running out
            // of time.
            Assert.Equal(3, told.Count);
        });

    /// <summary>A newcomer has looked at what else the panel holds.</summary>
    [Fact]
    public void The_panel_turns_to_missions_that_open() => PlayedGame.Run(
        Seat.Seasoned with { Level = 2, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] }, static game =>
        {
            game.Enter();
            // Turns the panel away from the daily missions before the level comes. Otherwise the
            // last check would hold without any turning.
            game.Click("MissionPanelInMachine/Panel/BtnTurn");
            Assert.True(game.Shows("MissionPanelInMachine/Panel/Diamond"));
            game.SpinUntil(static () => UserProfile.Instance.lv >= 3);
            game.Until(() => game.Stage.Root.GetAllBelow<NewMissionTip>() is [{ open: true }]);
            Assert.True(game.Shows("MissionPanelInMachine/Panel/Daily"));
        });

    [Theory]
    [InlineData(0.5)] // It hasn't asked for its turn.
    [InlineData(3)] // It waits, and gets its turn from the notice that goes with the machine.
    public void Missions_that_open_as_the_player_leaves_are_told_once_in_the_next_machine(double seconds) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 2, Events = ["DailyMission", "MissionPass"] }, game =>
        {
            game.Enter();
            game.SpinUntil(static () => UserProfile.Instance.lv >= 3);
            game.Until(static () => SlotController.MayAct);
            game.Wait(seconds);
            game.Input.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Scene == "Lobby");
            game.Enter();
            // The first machine after the lobby must tell it; the second one, entered below, must
            // not tell it again.
            Assert.True(IsTold());
            game.Wait(2);
            game.Enter();
            Assert.False(IsTold());

            // The pattern wants exactly one such tip below the root, and that one open. None, two
            // or a closed one give false.
            bool IsTold() => game.Stage.Root.GetAllBelow<NewMissionTip>() is [{ open: true }];
        });

    /// <summary>A newcomer who taps MAX BET after each level and spins on at once has the next level soon.</summary>
    [Fact]
    public void Nothing_new_stays_untold_though_the_next_level_comes_soon() => PlayedGame.Run(
        Seat.Newcomer with { Seed = 11, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.CloseDialogs();
            game.Enter();
            HashSet<string> told = [];
            var (idle, level) = (0, 0L);
            for (var frame = 0; frame < 60 * 60; frame++)
            {
                // Counts the frames in a row without a spin or a dialog, and either of them sets
                // it back to 0.
                idle = game.Machine.spinning || game.Dialogs.Count > 0 ? 0 : idle + 1;
                var now = UserProfile.Instance.lv;
                // Tries in the tenth idle frame alone. The level is noted only if the tap went
                // through, so a failed tap is repeated after the next pause.
                if (idle == 10 && now != level && Tap("BtnMaxBet")) level = now;
                // Waits longer than the tap on MAX BET, so that the bet is raised first. Spinning
                // stops at level 5.
                if (idle > 25 && game.Machine.leftFreespinTime <= 0 && now < 5 && Tap("BottomBar/BtnSpin")) idle = 0;
                foreach (var tip in game.Stage.Root.GetAllBelow<TipPanel>().Where(static tip => tip.open))
                    told.UnionWith(StoppedReelsTests.Told(tip));
                game.Answer();
                game.Step();
            }
            game.FinishSpin();
            // Covers the levels 2, 3 and 4. Told may hold more, such as the level texts, since
            // only a superset is asked for.
            var machines = Enumerable.Range(2, 3).SelectMany(DataConfigManager.GetInstance().GetNewUnlockMachineByLevel);
            Assert.Superset(machines.Select(static machine => MachineArt.Of(machine.name).Picture(0))
                .Append(nameof(NewMissionTip)).ToHashSet(), told);

            bool Tap(string button)
            {
                if (!game.Shows(button) || !game.Reaches(game.Find(button))) return false;
                game.Input.Press();
                game.Input.Release();
                return true;
            }
        });
}
