using Events.Missions.Daily;
using Events.Missions.Growth;
using Events.Missions.Pass;
using Game.Account;

namespace Events.Tests.Missions;

/// <summary>A new player's road: the missions open on it, milestones pay once, and the last one ends it.</summary>
public sealed class MissionsGrowthStory : StoryTest
{
    const string Button = "SlotGrowthTaskBtn";

    protected override Seat Seat =>
        Seat.Seasoned with { Level = 2, Events = ["DailyMission", "MissionPass", "GrowthTask"] };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.Click("Panel/Daily");
        game.Wait(0.5);
        game.Picture("locked");
        game.Click(Button);
        game.Meet<GrowthTaskMainDialog>();
        game.Wait(3);
        game.Picture("road");
        var signs = game.Find("Content/Items").Children.Select(static sign => sign.LocalPosition.X).ToArray();
        Assert.All(signs.Zip(signs.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 160, "signs overlap"));
        game.CloseDialogs();
        game.SpinUntil(static () => UserProfile.Instance.lv >= 3);
        game.Meet<GrowthTaskMainDialog>();
        game.Then("GrowthTaskFeatureAwardDialog");
        Assert.NotNull(DailyMissionManager.Instance.GetCurrentMission());
        Assert.False(MissionPassManager.Instance.hasPlayerDataFlag);
        Assert.Equal(1, Game.Core.SharedPrefs.GetInt("NewMissionTip"));

        // Stars from before the pass's level count when a spin opens it.
        game.Server.Setup.Give(game.Uid, "MissionStar", 85);
        game.Server.Setup.SetLevel(game.Uid, 7);
        game.SpinUntil(static () => MissionPassManager.Instance.hasPlayerDataFlag, most: 1);
        Assert.Equal(2, MissionPassManager.Instance.GetCurrentChallengeLevel());
        Assert.Equal(20, Reach(game, 11, "GrowthTaskLevelAwardDialog"));
        Assert.Equal(40 + 60 + 80 + 100 + 200, Reach(game, 100, "GrowthTaskFinalAwardDialog"));
        Assert.False(game.Shows(Button));
        game.Restart();
        game.Enter();
        Assert.False(game.Shows(Button));
    }

    /// <returns>The gems that the milestones up to that level have paid.</returns>
    static long Reach(PlayedGame game, int level, string dialog)
    {
        game.Server.Setup.SetLevel(game.Uid, level);
        game.Restart();
        game.Enter(closeDialogs: false);
        game.Meet<GrowthTaskMainDialog>();
        var gems = game.Booked().Gems;
        game.Then(dialog);
        game.Until(() => game.Dialogs.Count == 0);
        return game.Booked().Gems - gems;
    }
}
