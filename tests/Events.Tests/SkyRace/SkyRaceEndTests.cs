/*
 * Plays the end of a race on a running game and its server: a result that has to survive killed
 * games, a win during automatic spins, and an event with too little time left for another race.
 * The first two tests begin with StartLastLevel, which leaves the player one level short of the
 * goal and the winning spin still running. The caller therefore has to finish that spin or switch
 * automatic spins on. Clicking SkyRaceBtn beforehand starts the race whose state StartLastLevel
 * changes.
 */
using Events.SkyRace;
using Game.Account;
using Game.Lobby.News;
using Server.Events.SkyRace;
using Server.Features;

namespace Events.Tests.SkyRace;

public sealed class SkyRaceEndTests
{
    /// <summary>The server has told the end, and the player hasn't seen it yet.</summary>
    [Fact]
    public void The_end_of_a_race_outlasts_a_killed_game_and_shows_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SkyRace"] }, static game =>
        {
            game.Click("SkyRaceBtn");
            game.CloseDialogs();
            // Gems are counted from before the winning spin, so the later check for exactly 30
            // more covers both killed games.
            var gems = UserProfile.Instance.gems;
            StartLastLevel(game);
            // The request must be seen to start before its end is awaited. Otherwise the next line
            // could pass before anything was sent, and the game would be killed too early.
            game.FinishSpin(static () => SkyRaceManager.Instance.IsRequesting);
            game.Until(static () => !SkyRaceManager.Instance.IsRequesting);
            game.Restart(killed: true);
            game.CloseDialogs();

            game.Click("SkyRaceBtn");
            game.Until(() => game.Dialogs is [SkyRaceMainDialog]);
            Assert.True(SkyRaceManager.Instance.HasResult);
            // Killed again before the planes have landed, the game still owes it.
            game.Restart(killed: true);
            game.CloseDialogs();
            game.Click("SkyRaceBtn");
            game.Until(() => game.Dialogs is [SkyRaceActivityDialog]);
            Assert.Equal(gems + 30, UserProfile.Instance.gems);

            // The result was shown to its end this time, so even a killed game no longer has one,
            // and the button leads on to a running race.
            game.Restart(killed: true);
            Assert.False(SkyRaceManager.Instance.HasResult);
            game.CloseDialogs();
            game.Click("SkyRaceBtn");
            game.Until(static () => !SkyRaceManager.Instance.Over);
        });

    [Fact]
    public void A_race_won_by_automatic_spins_keeps_its_place_and_its_prize_until_they_stop() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SkyRace"] }, static game =>
        {
            game.Click("SkyRaceBtn");
            game.CloseDialogs();
            StartLastLevel(game);
            game.Machine.autoRun = true;
            game.Until(static () => SkyRaceManager.Instance.HasResult);
            // The level jumps while the result is waiting. The panel must go on showing the
            // finished race, first place with a full slider, and not work out anything new from
            // level 60.
            game.Server.Setup.SetLevel(game.Uid, 60);
            game.Wait(15);
            Assert.Equal(("#1", 1), (game.Text("SkyRacePanel/Text"),
                game.Find("SkyRacePanel/Slider").Get<Engine.Controls.Slider>()!.Value));
            game.Machine.autoRun = false;
            game.Meet<SkyRaceMainDialog>();
            // The prize isn't in the displayed coins yet, so the expected sum adds the first box's
            // coins before Enter is called.
            var shown = game.Coins + SkyRaceManager.Instance.Box(0)[0].GetCountInLongType();
            game.Enter();
            Assert.Equal(shown, game.Coins);
            Assert.Equal("START", game.Text("SkyRacePanel/Text"));
        });

    [Fact]
    public void No_race_begins_that_nobody_could_finish() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["SkyRace"] }, static game =>
        {
            const string Invitation = "SkyRaceActivityDialog/ContentPanel/";
            game.Restart(days: 2.87);
            game.CloseDialogs();
            Assert.Contains("SKY RACE", News());
            game.Do("OpenSkyRaceActivityDialog");
            Assert.Equal("TAKE OFF", game.Text(Invitation + "BtnAccept/Text"));
            // Ten minutes are about 0.007 days, so the last moment to begin a race lies between
            // roughly 2.87 and 2.88 days. The open invitation still offers the start, and only the
            // click learns that it is too late.
            game.Skip(TimeSpan.FromMinutes(10));
            game.Click(Invitation + "BtnAccept");
            Assert.Equal("NO MORE RACES", game.Text(Invitation + "Figure"));
            game.CloseDialogs();
            game.Click("SkyRaceBtn");
            game.Meet<SkyRaceActivityDialog>();
            // With no race left to start, the same button just closes the window: the race stays
            // over and no dialog follows.
            game.Click(Invitation + "BtnAccept");
            game.Wait(1);
            Assert.Equal((true, 0), (SkyRaceManager.Instance.Over, game.Dialogs.Count));
            Assert.DoesNotContain("SKY RACE", News());

            static List<string> News() =>
                EventListDataManager.Instance.GetValidQMEventList().ConvertAll(EventListDataManager.Label);
        });

    /// <summary>The spin brings the level that wins the race.</summary>
    static void StartLastLevel(PlayedGame game)
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // At level 30 a race takes 5 levels, so 4 gained and one level-up to come make the
            // win.
            FeatureTable.Get<SkyRaceEvent>().StateOf(call)!.Gained = 4;
            // One point short of what level 30 needs, so the experience of a single spin is
            // enough.
            call.Player.Exp = call.World.Levels.Exp(30) - 1;
        });
        // The change was made on the server only; the game reads it when it starts again.
        game.Restart();
        game.Enter();
        game.StartSpin();
    }
}
