using Events.Missions;
using Game.Account;
using Game.Lobby;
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
                var open = game.Stage.Root.GetAllBelow<TipPanel>()
                    .Where(static tip => tip.open).Select(static tip => tip.GetType())
                    .Intersect([typeof(LevelUpPanel), typeof(UnlockMachineTipsPanel), typeof(NewMissionTip)]).ToList();
                Assert.True(open.Count < 2, string.Join(" and ", open.Select(static tip => tip.Name)));
                told.UnionWith(open);
                game.Step();
            }
            Assert.Equal(3, told.Count);
        });
}
