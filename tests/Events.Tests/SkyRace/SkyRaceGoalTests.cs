/*
 * Checks the number of levels that a race asks for, wherever the player reads it: in the
 * invitation and in the tip beside the reels. The tests change the player's level or experience on
 * the server and restart the game so that it reads the change. They then compare the text on the
 * screen with SkyRaceManager, whose TargetLv belongs to the race that is running.
 */
using Events.SkyRace;
using Server.Events.SkyRace;
using Server.Features;

namespace Events.Tests.SkyRace;

public sealed class SkyRaceGoalTests
{
    /// <summary>The rivals have won the race; by then the player's level has another goal.</summary>
    [Theory]
    [InlineData(72, 77)]
    [InlineData(98, 100)]
    public void The_invitation_names_the_goal_of_the_race_that_it_starts(int before, int now) => PlayedGame.Run(
        Seat.Seasoned with { Level = before, Events = ["SkyRace"] }, game =>
        {
            // This first race has the goal of the old level. An invitation that still took its
            // figure from it would differ from TargetLv once the new race has begun.
            game.Click("SkyRaceBtn");
            game.Meet<SkyRaceMainDialog>();
            game.CloseDialogs();
            game.Server.Setup.SetLevel(game.Uid, now);
            game.Restart(days: 2.5);
            game.CloseDialogs();
            game.Click("SkyRaceBtn");
            game.Until(() => game.Dialogs is [SkyRaceActivityDialog]);
            var invited = game.Number("SkyRaceActivityDialog/ContentPanel/Figure");
            game.Click("SkyRaceActivityDialog/ContentPanel/BtnAccept");
            game.Meet<SkyRaceMainDialog>();
            // Over must be false as well, or the comparison might be made with the race that has
            // ended.
            Assert.Equal((SkyRaceManager.Instance.TargetLv, false), ((int)invited, SkyRaceManager.Instance.Over));
        });

    [Fact]
    public void The_first_invitation_names_the_goal_of_a_level_that_was_just_reached() => PlayedGame.Run(
        Seat.Seasoned with { Level = 74, Events = ["SkyRace"] }, static game =>
        {
            // One point short of level 75, so the spin below brings the level-up while the game is
            // running.
            game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(74) - 1);
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            game.Spin();
            game.GoToLobby();
            game.CloseDialogs();
            game.Do("OpenSkyRaceActivityDialog");
            game.Meet<SkyRaceActivityDialog>();
            var invited = game.Number("SkyRaceActivityDialog/ContentPanel/Figure");
            game.Click("SkyRaceActivityDialog/ContentPanel/BtnAccept");
            game.Meet<SkyRaceMainDialog>();
            // Both are compared with 3 itself, since an invitation and a race that shared an
            // outdated goal would still agree with each other.
            Assert.Equal((3, 3), ((int)invited, SkyRaceManager.Instance.TargetLv));
        });

    [Theory]
    [InlineData(50)]
    [InlineData(80)]
    [InlineData(120)]
    public void The_last_level_is_told_beside_the_reels(int level) => PlayedGame.Run(
        Seat.Seasoned with { Level = level, Events = ["SkyRace"] }, game =>
        {
            game.Click("SkyRaceBtn");
            game.Meet<SkyRaceMainDialog>();
            game.CloseDialogs();
            game.Server.Setup.Change(game.Uid, call =>
            {
                // Two levels are missing here and the spin brings one of them. With a goal of 5,
                // for example, 3 become 4 and one is left.
                FeatureTable.Get<SkyRaceEvent>().StateOf(call)!.Gained = SkyRaceManager.Instance.TargetLv - 2;
                call.Player.Exp = call.World.Levels.Exp(level) - 1;
            });
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            game.Spin();
            Assert.Equal(1, SkyRaceManager.Instance.TargetLv - SkyRaceManager.Instance.AddLv);
            game.Until(() => game.Shows("SkyRacePanel/Tips/Animation/Text"), 20);
            // The "<" belongs to the tag that follows the word, so the plural "1 LEVELS" would not
            // pass.
            Assert.Contains("1 LEVEL<", game.Text("SkyRacePanel/Tips/Animation/Text").Replace("</color>", "<"));
        });
}
