/*
 * Follows the invitation of the machine quest from the lobby into its machine and watches when the
 * daily bonus appears. One test comes back to the lobby and expects it there; the other leaves at
 * once for another machine and expects it not to come along. Both rely on FollowTrail, which
 * clears the list of met dialogs, so their checks see only what came after it.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;

namespace Events.Tests.QuestMap;

public sealed class TrailBonusTests
{
    /// <summary>
    /// A fixed start in the calendar makes the days that FollowTrail skips the same in each run.
    /// </summary>
    static readonly Seat Guest = Seat.Newcomer with
    {
        ByCalendar = true, Greeted = true, Start = new(2030, 2, 1, 12, 0, 0, DateTimeKind.Utc),
        Prepare = Seat.Welcomed,
    };

    /// <summary>He follows the invitation to its end: the trail, and the machine that it leads to.</summary>
    [Theory]
    [InlineData(16)]
    [InlineData(300)]
    public void The_daily_bonus_waits_until_he_is_back_from_the_quests_machine(int level) => PlayedGame.Run(
        Guest with { Level = level }, static game =>
        {
            FollowTrail(game);
            Assert.DoesNotContain("DailyBonusDialog", game.Met);
            game.GoToLobby();
            Assert.Contains("DailyBonusDialog", game.Met);
        });

    /// <summary>Back in the lobby, he taps the next machine as soon as its card can be reached.</summary>
    [Fact]
    public void The_daily_bonus_follows_nobody_into_the_next_machine() => PlayedGame.Run(
        Guest with { Level = 16 }, static game =>
        {
            // The road has been seen.
            game.CloseDialogs();
            game.Enter();
            game.Wait(40);
            game.GoToLobby();
            FollowTrail(game);
            game.Input.Click("TopBar/Left/BtnHome");
            Node? card = null;
            // Dialogs are answered at each look, while the card is searched for on every third
            // frame only. The wait ends on the first find, so that the tap follows at once.
            game.Until(() =>
            {
                game.Answer();
                return game.Scene == "Lobby" && game.Stage.Clock.Frame % 3 == 0
                    && (card = game.Offered().Find(static node => node.Name == "DadurOzerar")) != null;
            });
            game.Input.Click(card!);
            game.Wait(10);
            Assert.NotEqual("Lobby", game.Scene);
            Assert.DoesNotContain("DailyBonusDialog", game.Met);
        });

    /// <summary>
    /// Needs a game that can be restarted, and ends inside the quest's machine with no dialog open.
    /// Two days pass, each with its own start.
    /// </summary>
    static void FollowTrail(PlayedGame game)
    {
        game.CloseDialogs();
        game.Restart(days: 1);
        game.CloseDialogs();
        game.Restart(days: 1);
        // Forgets the dialogs of the starts before, which may include a daily bonus.
        game.Met.Clear();
        game.Meet("BrixaQuestActivityDialog");
        game.Click("BrixaQuestActivityDialog/ContentPanel/BtnAccept");
        // The dialog's buttons are told apart by their label; the visible one that says SPIN leads
        // to the machine.
        game.Click(game.Meet("BrixaQuestMainDialog").Node.GetAllBelow<Button>(hidden: false)
            .Find(static button => button.Node.GetBelow<Label>(hidden: false)?.Text == "SPIN")!.Node);
        game.Until(() => game.Scene != "Lobby");
        game.Wait(5);
        game.CloseDialogs();
    }
}
