/*
 * A player is led from level 2 to level 100 along the growth road, with each group of milestones
 * opened, paid and measured in gems. Reach sets the level on the server, restarts so that the
 * client learns of it, and returns what the dialogs paid. Wear then opens the letters that bring
 * the avatar and the frame, which must be put on, recorded and gone. Levels only rise from call to
 * call, so every result covers just the milestones since the last one.
 */
using Engine.Graphics;
using Engine.Objects;
using Events.Missions.Daily;
using Events.Missions.Growth;
using Events.Missions.Pass;
using Game.Account;
using Game.Inbox;

namespace Events.Tests.Missions;

/// <summary>A new player's road: the missions open on it, milestones pay once, and the last one ends it.</summary>
public sealed class MissionsGrowthStory : StoryTest
{
    /// <summary>
    /// The road's button in the machine. It must vanish once the final award is taken, and stay
    /// away after a restart.
    /// </summary>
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
        // Each sign is paired with its right neighbour, so positions 0, 160 and 320 would pass and
        // 0, 150 would fail.
        Assert.All(signs.Zip(signs.Skip(1)), pair => Assert.True(pair.Second - pair.First >= 160, "signs overlap"));
        game.CloseDialogs();
        game.SpinUntil(static () => UserProfile.Instance.lv >= 3);
        game.Meet<GrowthTaskMainDialog>();
        game.Then("GrowthTaskFeatureAwardDialog");
        // Level 3 opens the daily missions but not yet the pass, which has no player data before
        // its own level.
        Assert.NotNull(DailyMissionManager.Instance.GetCurrentMission());
        Assert.False(MissionPassManager.Instance.hasPlayerDataFlag);
        game.Until(static () => Game.Core.SharedPrefs.GetInt("NewMissionTip") == 1);

        Reach(game, 5, "GrowthTaskLevelAwardDialog");

        // Stars from before the pass's level count when a spin opens it.
        game.Server.Setup.Give(game.Uid, "MissionStar", 85);
        game.Server.Setup.SetLevel(game.Uid, 7);
        // A single spin must be enough to open the pass, since the level was raised on the server
        // while the client was still playing.
        game.SpinUntil(static () => MissionPassManager.Instance.hasPlayerDataFlag, most: 1);
        // The 85 stars given before the pass was open are counted, and they make level 2.
        Assert.Equal(2, MissionPassManager.Instance.GetCurrentChallengeLevel());
        Assert.Equal(20, Reach(game, 11, "GrowthTaskFeatureAwardDialog"));
        // The milestones passed on the way from 11 to 100 must pay 480 gems together, each of them
        // once.
        Assert.Equal(40 + 60 + 80 + 100 + 200, Reach(game, 100, "GrowthTaskFinalAwardDialog"));
        Assert.False(game.Shows(Button));
        // Who leaves before he has read his letters finds them later.
        game.Restart();
        game.CloseDialogs();
        Wear(game, "a new avatar", "AvatarRewardDialog");
        Wear(game, "a new frame", "AvatarFrameRewardDialog");
        var record = game.Server.Setup.Read(game.Uid).Record;
        Assert.Equal(("Avatar_22", "AvatarFrame_6"), (record["avatar"], record["avatarFrame"]));
        game.Restart();
        // Letters that have been used must not return with the next start.
        Assert.DoesNotContain(Game.Actions.EventManager.Instance.GetInboxQmEvent(),
            static letter => letter.eventID.StartsWith("won-", StringComparison.Ordinal));
        game.Enter();
        Assert.False(game.Shows(Button));
    }

    /// <summary>
    /// Finds the letter by its words, accepts it and wears the prize. The wait before looking gives
    /// the list time to fill.
    /// </summary>
    static void Wear(PlayedGame game, string words, string dialog)
    {
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(0.5);
        game.Picture("letters");
        // The search is repeated on each call: it finds the letter first and must give null after
        // the prize is taken. Two matching letters would make it throw.
        Node? Letter() => game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false)
            .SingleOrDefault(row => row.Node.Get<Label>("Text")!.Text.Contains(words))?.Node;
        game.Click(Letter()!.Find("BtnAccept")!);
        game.Meet(dialog);
        game.Click(dialog + "/ContentPanel/BtnAccept");
        game.Wait(1);
        game.Picture("worn");
        Assert.Null(Letter());
        game.CloseDialogs();
        game.Settle();
    }

    /// <returns>The gems that the milestones up to that level have paid.</returns>
    static long Reach(PlayedGame game, int level, string dialog)
    {
        game.Server.Setup.SetLevel(game.Uid, level);
        game.Restart();
        game.Enter();
        game.Click(Button);
        game.Meet<GrowthTaskMainDialog>();
        // Gems are read after the road has opened and before its award is accepted, so the
        // difference holds what the dialogs pay.
        var gems = game.Booked().Gems;
        game.Then(dialog);
        game.Until(() => game.Dialogs.Count == 0);
        return game.Booked().Gems - gems;
    }
}
