using System.Numerics;
using Engine.Objects;
using Events.Missions;
using Game.Account;
using Game.Core;
using Game.UI.Tips;

namespace Events.Tests.Missions;

/// <summary>A spin brings a level, and beside the reels something else is told in the same corner.</summary>
public sealed class LevelCornerTests
{
    [Theory]
    [InlineData("WinnerClub", "")]
    [InlineData("DailyMission,MissionPass", MissionMsg.Completed)]
    public void What_a_level_brings_isnt_covered_and_the_rest_is_told_too(string running, string message) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 25, Events = running.Split(',') }, game =>
        {
            game.Enter();
            var nearly = GroupConfig.levelData.exp - 1;
            game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
            game.StartSpin();
            Dictionary<string, int> read = [];
            var (covered, sent) = (0, message == "");
            for (var frame = 0; frame < 30 * 60; frame++)
            {
                var tips = game.Stage.Root.GetAllBelow<TipPanel>().FindAll(static tip => tip.open);
                foreach (var tip in tips) read[tip.Node.Name] = read.GetValueOrDefault(tip.Node.Name) + 1;
                if (tips.Exists(one => tips.Exists(other => one != other && Meet(one.Node, other.Node)))) covered++;
                if (!sent && read.GetValueOrDefault("LevelUp") == 30)
                {
                    sent = true;
                    game.Stage.Bus.Send(message);
                }
                game.Answer();
                game.Step();
            }
            game.FinishSpin();
            Assert.Equal(26, UserProfile.Instance.lv);
            Assert.Equal(0, covered);
            Assert.True(read.Count >= 3, string.Join(", ", read));
            Assert.All(read.Values, static frames => Assert.InRange(frames, 60, 600));
        });

    /// <summary>One spin finishes a mission and a diamond's task.</summary>
    [Fact]
    public void Both_of_two_tasks_done_at_once_can_be_read() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] }, static game =>
        {
            game.Enter();
            game.Stage.Bus.Send(MissionMsg.Completed);
            game.Stage.Bus.Send("DiamondChallengeSingleTaskCompletedMsg");
            Dictionary<string, int> read = [];
            for (var frame = 0; frame < 900; frame++, game.Step())
                foreach (var tip in game.Stage.Root.GetAllBelow<MissionTip>().FindAll(static tip => tip.open))
                    read[tip.Node.Name] = read.GetValueOrDefault(tip.Node.Name) + 1;
            Assert.Equal(2, read.Count);
            Assert.All(read.Values, static frames => Assert.InRange(frames, 55, 400));
        });

    static bool Meet(Node one, Node other)
    {
        var (from, to) = (Corners(one), Corners(other));
        var shared = Vector2.Min(from.High, to.High) - Vector2.Max(from.Low, to.Low);
        return shared is { X: > 4, Y: > 4 };
    }

    static (Vector2 Low, Vector2 High) Corners(Node node)
    {
        var (one, other) = (node.ToWorld(node.Corner), node.ToWorld(node.Corner + node.Size));
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
