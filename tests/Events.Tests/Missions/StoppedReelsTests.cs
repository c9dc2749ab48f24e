using Engine.Graphics;
using Events.Missions;
using Game.Account;
using Game.Lobby;
using Game.Slots.Data;
using Game.UI.Tips;

namespace Events.Tests.Missions;

/// <summary>A newcomer who bets the most and stops the reels has three levels within five seconds.</summary>
public sealed class StoppedReelsTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    [InlineData(28)]
    public void What_each_level_opens_is_told_once(int seed) => PlayedGame.Run(
        Seat.Newcomer with { Seed = seed, Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.CloseDialogs();
            game.Enter();
            Dictionary<string, int> seen = [];
            List<string> told = [];
            var (idle, level) = (0, 0L);
            for (var frame = 0; frame < 40 * 60; frame++)
            {
                idle = game.Machine.spinning || game.Dialogs.Count > 0 ? 0 : idle + 1;
                var now = UserProfile.Instance.lv;
                if (idle == 10 && now != level && Tap("BtnMaxBet")) level = now;
                if (frame % 15 == 0 && now is < 4 && (now == level || idle == 0 || idle > 120)) Tap("BottomBar/BtnSpin");
                List<string> shown = [.. game.Stage.Root.GetAllBelow<TipPanel>().Where(static tip => tip.open)
                    .SelectMany(static tip => tip is UnlockMachineTipsPanel ? Machines(tip)
                        : tip is NewMissionTip ? [nameof(NewMissionTip)] : (IEnumerable<string>)[])];
                foreach (var one in seen.Keys.Except(shown).ToList()) seen.Remove(one);
                foreach (var one in shown)
                    if ((seen[one] = seen.GetValueOrDefault(one) + 1) == 60) told.Add(one);
                game.Answer();
                game.Step();
            }
            game.FinishSpin();
            Assert.Equal(DataConfigManager.GetInstance().slotMachineConfigs
                .Where(static machine => machine.requiredLevel is 2 or 3 or 4)
                .Select(static machine => MachineArt.Of(machine.name).Picture(0))
                .Append(nameof(NewMissionTip)).Order(), told.Order());

            bool Tap(string button)
            {
                if (!game.Shows(button) || !game.Reaches(game.Find(button))) return false;
                game.Input.Press();
                game.Input.Release();
                return true;
            }
        });

    static IEnumerable<string> Machines(TipPanel tip) => tip.Node.GetAllBelow<MachineIcon>(hidden: false)
        .Select(static icon => icon.Get<Image>()!.Picture);
}
