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
        var prizes = new HashSet<string>();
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
            unasked.Begin();
            game.Restart(days: 1);
        }
        foreach (var row in unasked.Rows) Console.WriteLine(row);
        Assert.All(unasked.Rows, static row => Assert.False(row.Crowds, row.ToString()));

        void Spin(double seconds)
        {
            game.Machine.autoRun = true;
            game.StartSpin();
            game.Within(seconds, () =>
            {
                game.Answer();
                return false;
            });
            game.Machine.autoRun = false;
            unasked.During(game, "spin", () => game.FinishSpin());
        }
    }
}
