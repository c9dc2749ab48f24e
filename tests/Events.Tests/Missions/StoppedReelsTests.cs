/*
 * Checks that notices of levels in quick succession stay up long enough to be read and that none
 * is lost. Each test plays a fixed number of frames, asks Told what the open tips say, and counts
 * the frames for each text or picture; 60 frames make a second. The counts are then compared with
 * the machines that the configuration opens at those levels. Told also serves the tests of single
 * new levels.
 */
using Engine.Graphics;
using Events.Missions;
using Game.Account;
using Game.Core;
using Game.Lobby;
using Game.Slots.Data;
using Game.UI.Tips;

namespace Events.Tests.Missions;

/// <summary>Levels that come so soon that their notices meet.</summary>
public sealed class StoppedReelsTests
{
    /// <summary>A newcomer who bets the most and stops the reels has two levels within five seconds.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    [InlineData(28)]
    [InlineData(114)]
    [InlineData(122)]
    public void What_each_level_brings_can_be_read_and_comes_once(int seed) => PlayedGame.Run(
        Seat.Newcomer with { Seed = seed, Level = 2, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.CloseDialogs();
            game.Enter();
            Dictionary<string, int> open = [];
            List<string> read = [];
            var (idle, raised, covered) = (0, 0, 0);
            for (var frame = 0; frame < 40 * 60; frame++)
            {
                // Counts frames without a spin or dialog. The bet is raised only in such a frame,
                // and once for each level.
                idle = game.Machine.spinning || game.Dialogs.Count > 0 ? 0 : idle + 1;
                var level = UserProfile.Instance.lv;
                if (idle > 0 && level != raised && Tap(game, "BtnMaxBet")) raised = level;
                // Taps four times a second, also while the reels turn, which is what stops them
                // early. From level 4 on no more spins are started.
                if (frame % 15 == 0 && level < 4) Tap(game, "BottomBar/BtnSpin");
                var tips = game.Stage.Root.GetAllBelow<TipPanel>().FindAll(static tip => tip.open);
                List<string> told = [.. tips.SelectMany(Told)];
                // Takes what was told in the frame before and no longer is. ToList copies it,
                // because the loop removes entries from the dictionary.
                foreach (var gone in open.Keys.Except(told).ToList())
                {
                    // What a window or the next level covers within a second comes again.
                    if (open[gone] >= 60) read.Add(gone);
                    open.Remove(gone);
                }
                // A notice shown for 90 frames reaches 90 and enters read once when it goes. If it
                // came back for another 60, it would be there twice and the final comparison would
                // fail.
                foreach (var one in told) open[one] = open.GetValueOrDefault(one) + 1;
                // "MISSION COMPLETE!" comes in the same place.
                if (tips.Count(static tip => tip is MissionTip) > 1) covered++;
                game.Answer();
                game.Step();
            }
            game.FinishSpin();
            // The seat starts at level 2, so an end at level 5 gives the three levels 3, 4 and 5.
            var levels = Enumerable.Range(3, UserProfile.Instance.lv - 2).ToList();
            var machines = levels.SelectMany(DataConfigManager.GetInstance().GetNewUnlockMachineByLevel);
            // Both sides are sorted lists, not sets: the order of the notices doesn't matter, but
            // a missing or repeated one does.
            Assert.Equal(machines.Select(static machine => MachineArt.Of(machine.name).Picture(0))
                .Concat(levels.Select(static level => $"LEVEL {level}")).Append(nameof(NewMissionTip)).Order(),
                read.Order());
            // Two mission tips may overlap for about one second in all, summed over the whole run.
            Assert.InRange(covered, 0, 61);
        });

    /// <summary>After the dialog of such a level several notices ask for the same place in one frame.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(39)]
    public void The_machines_of_a_level_with_a_dialog_can_be_read(int level) => PlayedGame.Run(
        Seat.Seasoned with { Level = level, Events = ["DailyMission", "MissionPass"] }, game =>
        {
            game.Enter();
            // One point short of the level, so that the next spin can bring it.
            var nearly = GroupConfig.levelData.exp - 1;
            game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
            game.SpinUntil(() => UserProfile.Instance.lv > level);
            var (longest, frames) = (0, 0);
            for (var frame = 0; frame < 20 * 60; frame++)
            {
                // Counts frames in a row and starts again at 0 when the panel is gone, so several
                // short flashes don't add up to a readable one.
                frames = game.Stage.Root.GetAllBelow<UnlockMachineTipsPanel>() is [{ open: true }] ? frames + 1 : 0;
                longest = Math.Max(longest, frames);
                // Spins on for the first five seconds only, to press the notices while they wait
                // for their place.
                if (frame % 15 == 0 && frame < 300) Tap(game, "BottomBar/BtnSpin");
                game.Answer();
                game.Step();
            }
            Assert.InRange(longest, 60, 600);
        });

    /// <summary>They came so fast that none could tell its own.</summary>
    [Fact]
    public void The_machines_of_many_levels_are_all_told() => PlayedGame.Run(
        Seat.Seasoned with { Level = 2 }, static game =>
        {
            game.Enter();
            // Sets the server to level 6, one point short of 7, while the game still shows 2. One
            // win of experience then leaps over several levels.
            game.Server.Setup.Change(game.Uid, static call =>
                (call.Player.Level, call.Player.Exp) = (6, call.World.Levels.Exp(6) - 1));
            game.SpinUntil(static () => UserProfile.Instance.lv == 7);
            Dictionary<string, int> read = [];
            for (var frame = 0; frame < 30 * 60; frame++, game.Step())
                foreach (var machine in game.Stage.Root.GetAllBelow<UnlockMachineTipsPanel>()
                    .Where(static tip => tip.open).SelectMany(Told))
                    read[machine] = read.GetValueOrDefault(machine) + 1;
            // Five levels from 3 on, thus 3 to 7: all that the leap has passed.
            var opened = Enumerable.Range(3, 5).SelectMany(DataConfigManager.GetInstance().GetNewUnlockMachineByLevel);
            Assert.Equal(opened.Select(static machine => MachineArt.Of(machine.name).Picture(0)).Order(),
                read.Keys.Order());
            // These are frames in total for each machine, so the upper bound also catches one that
            // is told again and again.
            Assert.All(read.Values, static frames => Assert.InRange(frames, 60, 400));
        });

    /// <summary>
    /// Names what a tip tells: the first label of a level, one picture for each visible machine
    /// icon, or the type name for new missions. Other tips give nothing, so callers can pass in any
    /// open tip.
    /// </summary>
    internal static IEnumerable<string> Told(TipPanel tip) => tip switch
    {
        LevelUpPanel => [tip.Node.GetAllBelow<Label>()[0].Text],
        UnlockMachineTipsPanel => tip.Node.GetAllBelow<MachineIcon>(hidden: false)
            .Select(static icon => icon.Get<Image>()!.Picture),
        NewMissionTip => [nameof(NewMissionTip)],
        _ => [],
    };

    /// <summary>
    /// Returns false without pressing when the button is hidden or can't be reached, so that
    /// callers can try again in a later frame.
    /// </summary>
    static bool Tap(PlayedGame game, string button)
    {
        if (!game.Shows(button) || !game.Reaches(game.Find(button))) return false;
        game.Input.Press();
        game.Input.Release();
        return true;
    }
}
