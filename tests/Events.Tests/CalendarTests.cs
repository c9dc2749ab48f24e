/*
 * Checks what the lobby puts before a player who returns. One test restarts the game on 28
 * consecutive days and lets an onlooker note which dialogs open by themselves; the other offers
 * three rewards at once and follows when each is handed out. Both look at the server's state as
 * well as the screen.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Features.Entry;

namespace Events.Tests;

/// <summary>The shipped calendar, as somebody meets it who comes once a day.</summary>
public sealed class CalendarTests
{
    /// <summary>Comes once a year.</summary>
    const string Yearly = "KickOffVIPPoint";

    [Fact]
    public void Four_weeks_bring_every_event_and_crowd_neither_the_lobby_nor_the_arrival()
    {
        var arrival = new Arrival();
        using var game = new PlayedGame(Seat.Seasoned with { ByCalendar = true, Greeted = true, Onlooker = arrival });
        // Events that have not yet had a round. Keys are struck off as their rounds are seen, so
        // whatever is left after day 28 was never reached. The yearly event can't be expected in
        // four weeks.
        var resting = game.Server.Setup.Events.Except([Yearly]).ToHashSet();
        List<string> all = [];
        game.CloseDialogs();
        game.Spin();
        for (var day = 1; day <= 28; day++)
        {
            // Cleared before each restart, so that the limit of three dialogs applies to a single
            // day, while all keeps the whole four weeks.
            arrival.Unasked.Clear();
            game.Restart(days: 1);
            game.CloseDialogs();
            resting.RemoveWhere(key => game.Server.Setup.RoundOf(key) != null);
            var met = arrival.Unasked.Values;
            all.AddRange(met);
            Assert.True(met.Count <= 3, $"Day {day} opens {string.Join(", ", met)}");
            Assert.True(game.Stage.Root.GetBelow<LobbyBottomPendantSlot>()!.LeftOut == 0,
                $"Day {day} overfills the strip");
        }
        Assert.Empty(resting);
        // These two invitations must come exactly once in the 28 days, neither missing nor
        // repeated.
        Assert.Single(all, "BingoGameActivityDialog");
        Assert.Single(all, "PickGameActivityDialog");
    }

    [Fact]
    public void Of_several_rewards_one_meets_the_arrival_and_the_others_the_way_back()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Greeted = true });
        game.CloseDialogs();
        game.Spin();
        game.GoToLobby();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            foreach (var id in (string[])["a", "b", "c"])
                Server.Live.Rewards.Offer(call, id, "OpenComebackGift", "EnterApp",
                    [Server.Economy.Awards.Of("Coins", 1000)]);
        });
        // Counts the rewards still on offer by their one-letter keys a, b and c, which relies on
        // no other key in that part being a single character.
        int Waiting() => game.Server.Setup.Read(game.Uid).Part("events").Keys.Count(static id => id.Length == 1);

        game.Restart();
        game.CloseDialogs();
        // Three were offered and the arrival hands out one, so two wait. The return from a machine
        // brings both, down to zero.
        Assert.Equal(2, Waiting());
        game.Enter("FantailGala");
        game.GoToLobby();
        game.CloseDialogs();
        Assert.Equal(0, Waiting());
    }

    /// <summary>
    /// Notes the first dialog of each event that the arrival runs; those that follow answer the player.
    /// </summary>
    sealed class Arrival : IOnlooker
    {
        public Dictionary<string, string> Unasked { get; } = [];

        public void Meets(PlayedGame game, UIDialog dialog, bool wanted)
        {
            // Dialogs without such an action, or triggered at another point, are ignored. TryAdd
            // keeps the first name for an event and drops later ones.
            if (dialog.qmAction is QMAction { triggerPoint: var point } action && point.Contains("Enter"))
                Unasked.TryAdd(action.eventID, dialog.Node.Name);
        }

        public void Picture(PlayedGame game, string title) { }
    }
}
