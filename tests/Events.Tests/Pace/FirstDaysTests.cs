/*
 * Plays three days of a new account in one game, while an Interruptions onlooker records the
 * unasked dialogs by day and phase. Day one has five visits with 360 seconds of automatic spins,
 * together 30 minutes; the later days have two visits of 120 seconds. No recorded row may crowd
 * the player.
 */
using Game.Data;
using Game.Slots.Runtime;
using Support.Wear;

namespace Events.Tests.Pace;

/// <summary>The first half hour with automatic spins, and a little of the two days after it.</summary>
public sealed class FirstDaysTests
{
    [Fact]
    public void A_newcomer_is_never_held_up_by_more_than_the_gate_lets_in_and_loses_no_prize()
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Seat.Newcomer with { Greeted = true, ByCalendar = true, Onlooker = unasked });
        for (var day = 1; day <= 3; day++)
        {
            unasked.Day = day;
            unasked.During(game, "arrival");
            for (var visit = 0; visit < (day == 1 ? 5 : 2); visit++)
            {
                unasked.During(game, "way in", () => game.Enter());
                Spin(day == 1 ? 360 : 120);
                unasked.During(game, "way back", () => game.GoToLobby());
            }
            // What hasn't shown yet is still there the next day.
            Assert.DoesNotContain(Rounds.CalendarTests.Prizes(game), prize =>
                DictionaryUtil.GetLongByKey(prize, "EndTime", long.MaxValue) < game.Now + 86_400_000);
            unasked.Begin();
            game.Restart(days: 1);
        }
        Assert.All(unasked.Rows, static row => Assert.False(row.Crowds, row.ToString()));

        void Spin(double seconds)
        {
            game.Machine.autoRun = true;
            game.StartSpin();
            // Answers dialogs at each check and returns false, so that Within uses up its whole
            // time.
            game.Within(seconds, () =>
            {
                game.Answer();
                return false;
            });
            // Switched off before FinishSpin, so that the last spin can end without another
            // following it.
            game.Machine.autoRun = false;
            unasked.During(game, "spin", () => game.FinishSpin());
        }
    }
}
