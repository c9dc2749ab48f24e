/*
 * Checks when the saucer can be called again and whether the invitation says the same. Invitation
 * opens the dialog by command and returns its text, which promises a saucer or says that it has
 * been here today; tests then spin or ask the manager to see that this is true. The start times
 * are fixed where it matters on which side of midnight a step falls. A night takes half an hour,
 * so skips of more than that end it.
 */
using Events.DefendFarm;

namespace Events.Tests.DefendFarm;

public sealed class NightIsOverTests
{
    /// <summary>The morning's spins have had the saucer of the day; the invitation comes later on that day.</summary>
    [Fact]
    public void Whose_night_is_over_isnt_invited_to_another_one_today() => PlayedGame.Run(
        Seat.Seasoned with { Level = 45, Events = ["DefendFarm"], Start = new(2030, 3, 4, 7, 30, 0, DateTimeKind.Utc) },
        static game =>
        {
            Assert.Contains("calls the saucer", Invitation(game));
            DefendFarmStory.Begin(game);
            game.CloseDialogs();
            // From 7:30, 0.2 days lead to about 12:18: the night is over, but the day is the same.
            game.Restart(days: 0.2);
            Assert.Contains("has been here today", Invitation(game));

            // It says so for a reason: the same bet calls nothing.
            game.Enter();
            Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
            // Even the highest bet, three times, must not start a second night on this day.
            game.Spin(3);
            Assert.False(DefendFarmManager.Instance.IsDefending);
            game.Restart(days: 1);
            Assert.Contains("calls the saucer", Invitation(game));
        });

    /// <summary>
    /// A round's only invitation must not be spent on "The saucer has been here today", but come on a day with a night.
    /// </summary>
    [Fact]
    public void Who_has_had_the_night_is_greeted_with_the_farm_on_another_day() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Greeted = true, Level = 45, Events = ["DefendFarm"],
            Start = new(2030, 3, 6, 7, 30, 0, DateTimeKind.Utc),
            Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
            {
                call.SetGroup("welcome", true);
                call.Player.Part("extra")["email"] = "a@b.example";
            }),
        }, static game =>
        {
            game.CloseDialogs();
            DefendFarmStory.Begin(game);
            game.CloseDialogs();
            List<bool> over = [];
            // Nine starts at steps of 2.88 hours make nearly 26 hours. From 7:30 the first five
            // stay on the same day, and the sixth falls after midnight, at about 0:47.
            for (var visit = 0; visit < 9; visit++)
            {
                game.Met.Clear();
                game.Restart(days: 0.12);
                game.Wait(3);
                game.CloseDialogs();
                if (game.Met.Contains(nameof(DefendFarmActivityDialog)))
                    over.Add(DefendFarmManager.Instance.IsOverToday);
            }
            // One entry means that the invitation came at one of the visits; its value false means
            // that it came when a night could still be had.
            Assert.Equal([false], over);
        });

    /// <summary>The computer slept over midnight with the game open, and the lobby hasn't begun anew yet.</summary>
    [Theory]
    [InlineData(22, 2.5)]
    [InlineData(23.75, 0.75)]
    public void After_midnight_the_saucer_can_be_called_again(double hour, double later) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 45, Events = ["DefendFarm"],
            Start = new DateTime(2030, 3, 4, 0, 0, 0, DateTimeKind.Utc).AddHours(hour),
        }, game =>
        {
            DefendFarmStory.Begin(game);
            game.CloseDialogs();
            game.GoToLobby();
            // Both cases lead to half past midnight. The night from 22:00 ended on its own day,
            // while the one from 23:45 ran on into the new day.
            game.Skip(TimeSpan.FromHours(later));
            game.Wait(5);
            Assert.Contains("calls the saucer", Invitation(game));
        });

    /// <summary>He stays at the reels past midnight, so it is still the same start of the game.</summary>
    [Fact]
    public void The_next_nights_guide_begins_with_its_first_page() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 45, Events = ["DefendFarm"], Start = new(2030, 3, 4, 23, 20, 0, DateTimeKind.Utc),
        },
        static game =>
        {
            DefendFarmStory.Begin(game);
            // Goes through the whole guide on the first night, so a page kept from it would show
            // on the next.
            for (var page = 1; page <= 4; page++) game.Click("GuidePanel/BlackMask");
            game.CloseDialogs();
            // From 23:20 this leads past midnight, and the night has ended on the way.
            game.Skip(TimeSpan.FromMinutes(41));
            game.Meet<DefendFarmRechargeDialog>();
            game.StartSpin();
            game.Meet<DefendFarmMainDialog>();
            game.Click("GuidePanel/BlackMask");
            // One tap must lead to the second page. If the guide had gone on where it stopped,
            // another page would show.
            game.Until(() => game.Shows("GuidePanel/2/2"));
        });

    /// <summary>A night takes half an hour, and none begins that would outlast the event.</summary>
    [Theory]
    [InlineData(40, true)]
    [InlineData(25, false)]
    public void Nobody_is_asked_to_call_a_saucer_that_comes_no_more(int minutesLeft, bool comes) => PlayedGame.Run(
        Seat.Seasoned with { Level = 45, Events = ["DefendFarm"] }, game =>
        {
            // Moves the clock to the given time before the event's end: 40 minutes leave room for
            // a night of 30, and 25 don't.
            game.Skip(DefendFarmManager.Instance.GetExpireDateTime() - Game.Core.ServerTime.Now
                - TimeSpan.FromMinutes(minutesLeft));
            Assert.Equal(comes, Invitation(game).Contains("calls the saucer"));
            game.Enter();
            Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
            game.Spin();
            // The spin has to keep what the invitation said: a night begins if one was promised,
            // and none otherwise.
            Assert.Equal(comes, DefendFarmManager.Instance.IsDefending);
        });

    [Fact]
    public void Who_leaves_the_machine_as_the_last_cow_goes_is_told_in_the_lobby() => PlayedGame.Run(
        Seat.Seasoned with { Level = 45, Events = ["DefendFarm"] }, static game =>
        {
            DefendFarmStory.Begin(game);
            game.CloseDialogs();
            game.Skip(TimeSpan.FromMinutes(31));
            // Waits just until the manager knows of the end and leaves the machine at once, before
            // the news is met there.
            game.Until(static () => !DefendFarmManager.Instance.IsDefending);
            // Forgets the farm's dialog from the night's beginning, which would otherwise satisfy
            // the check below.
            game.Met.Clear();
            game.GoToLobby();
            game.CloseDialogs();
            Assert.Contains(nameof(DefendFarmMainDialog), game.Met);
        });

    /// <summary>
    /// Closes the dialogs before and after, so it can be called from the lobby or a machine and
    /// leaves nothing open for the next step.
    /// </summary>
    static string Invitation(PlayedGame game)
    {
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = nameof(DefendFarmActivityDialog) });
        game.Meet<DefendFarmActivityDialog>();
        var text = game.Text("DefendFarmActivityDialog/ContentPanel/Text");
        game.CloseDialogs();
        return text;
    }
}
