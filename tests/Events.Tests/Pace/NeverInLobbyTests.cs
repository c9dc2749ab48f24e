/*
 * Plays simulated days one after another and checks that prizes and invitations still reach a
 * player who stays away from the lobby. Two tests play a machine each day and restart the game
 * from there, noting the first sight of each entry in a dictionary; the other lets prizes wait and
 * compares their priority. A PlayedGame is the player's side, while game.Server.Setup opens the
 * server's state, where prizes lie under "events" and invitations under "invitations".
 */
using Game.Data;
using Server.Economy;
using Server.Events.Cooking;
using Server.Features;
using Server.Live;
using Support.Wear;

namespace Events.Tests.Pace;

public sealed class NeverInLobbyTests
{
    /// <summary>He closes the window in the machine, so that he never comes back from one.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(250)]
    public void Each_prize_is_shown_within_days_to_who_never_returns_to_the_lobby(int level)
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = level, ByCalendar = true, Greeted = true, Onlooker = unasked,
            Start = new(2030, 1, 21, 19, 0, 0, DateTimeKind.Utc),
            Prepare = Seat.Welcomed,
        });
        // Maps an event's id to the day on which it was first seen waiting. Nothing is removed
        // when a prize goes, so the count at the end covers all that were seen.
        var since = new Dictionary<string, int>();
        for (var day = 1; day <= 11; day++)
        {
            unasked.Day = day;
            unasked.During(game, "arrival");
            unasked.During(game, "way in", () => game.Enter());
            game.Spin(2);
            game.CloseDialogs();
            game.Server.Setup.Change(game.Uid, call =>
            {
                // Three prizes on the same day have to share the starts that follow. They are
                // offered before the check below, so their age counts from day 1.
                if (day == 1)
                    foreach (var id in "abc")
                        Rewards.Offer(call, $"Tournament{id}", "OpenComebackGift", "EnterApp,BackLobby",
                            [Awards.Of("Coins", 1000)]);
                // The first sight of an id gives an age of 0, later ones the days since then. A
                // prize first seen on day 1 may still wait on day 5, at an age of 4, but fails the
                // test on day 6.
                foreach (var id in call.Player.Part("events").Keys.Where(id => Waits(ServerEvents.Find(call, id))))
                    Assert.InRange(day - (since.TryAdd(id, day) ? day : since[id]), 0, 4);
            });
            unasked.Begin();
            game.Restart(days: 1);
        }
        // The three offered prizes must be among them, or the check in the loop would have had
        // nothing to judge.
        Assert.InRange(since.Count, 3, 20);
        Assert.All(unasked.Rows, static row => Assert.False(row.Crowds, row.ToString()));
        // Invitations take turns with them, and the free game has had its own.
        Assert.InRange(game.Met.Count(static name => name.Contains("Activity") || name.Contains("Sale")), 3, 8);
        Assert.Contains("WealthWheelGameDialog", game.Met);

        static bool Waits(Dict? entry) =>
            DictionaryUtil.GetDictStringByKey(entry, "TriggerPoint").Contains("EnterApp");
    }

    /// <summary>They have a game or a choice of their own, so they can't come together with others.</summary>
    [Fact]
    public void Prizes_that_do_more_than_pay_come_first_after_days() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["CookingMaster", "LevelClash"] }, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            FeatureTable.Get<CookingEvent>().StateOf(call)!.Points = 1_000_000;
            Tasks.Count(call, "LevelUp", 99);
            Awards.Give(call, [Awards.Of("PickBonusGame", 1), Awards.Of("RepeatWin", 1)]);
        });
        game.Restart(days: 8);
        game.Restart(days: 3);
        // First throws when no key begins with the kind, so all four prizes must still be there
        // after eleven days, besides having the same priority.
        var events = game.Server.Setup.Read(game.Uid).Part("events");
        Assert.All((string[])["CookingMaster", "LevelClash", "PickBonusGame", "RepeatWin"], kind => Assert.Equal(603,
            DictionaryUtil.GetLongByKey((Dict)events.First(entry => entry.Key.StartsWith(kind)).Value!, "Priority")));
    });

    /// <summary>He closes the window in the machine. Prizes mustn't keep the invitations to the main games away.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(250)]
    public void Who_plays_one_machine_a_day_hears_of_each_game_and_sees_his_free_games(int level) => PlayedGame.Run(
        Seat.Seasoned with
    {
        Level = level, ByCalendar = true, Greeted = true, Start = new(2030, 1, 28, 17, 0, 0, DateTimeKind.Utc),
        Prepare = (server, uid) =>
        {
            if (level > 30) server.Setup.Give(uid, "WinnerClub", 14);
            server.Setup.Change(uid, static call => call.SetGroup("welcome", true));
        },
    }, static game =>
    {
        // Maps an invitation's mark to its age in days at first sight, which TryAdd keeps. A game
        // that is missing here gets 99 below, and so fails the range.
        var invited = new Dictionary<string, double>();
        // Seventeen days go two beyond the fifteenth, so the last games to begin have their full
        // two days to invite him.
        for (var day = 1; day <= 17; day++)
        {
            game.CloseDialogs();
            game.Enter();
            game.Spin(3);
            game.Server.Setup.Change(game.Uid, call =>
            {
                // The times are in milliseconds: an invitation that started at midnight and is
                // seen at 18:00 is 64,800,000 / 86,400,000.0 = 0.75 days old.
                foreach (var (mark, start) in call.Player.Part("invitations"))
                    invited.TryAdd(mark, (call.Now - (long)start!) / 86_400_000.0);
            });
            game.Restart(days: 1);
        }
        // The cooking begins on the eighth day, the snakes and the pick adventure on the fifteenth.
        Assert.All((string[])["CookingMaster", "SnakeLadderGame", "SecPickGame"],
            name => Assert.InRange(invited.GetValueOrDefault(name, 99), 0, 2));
        Assert.Contains("HourlyWheelDialog", game.Met);
    });
}
