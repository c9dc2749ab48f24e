/*
 * Reads the prize pool in the lobby and again at a machine, and checks that the second figure is
 * not lower.
 */
using Engine.Graphics;
using Events.TopWinner;

namespace Events.Tests.TopWinner;

public sealed class SharedPoolTests
{
    /// <summary>The lobby's banner counts too, and is behind the window that was open.</summary>
    [Fact]
    public void The_prize_pool_never_sinks() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["TopWinner"] }, static game =>
    {
        game.Click("TopWinnerButton");
        game.Click("Hard/Btn");
        // Gives the count time to rise, so that a pool that started over on entering a machine
        // would show a lower figure.
        game.Wait(30);
        var pool = Pool(game);
        game.CloseDialogs();
        game.Enter();
        game.Do("OpenTopWinnerDialog");
        Assert.InRange(Pool(game), pool, long.MaxValue);
    });

    /// <summary>
    /// Searches below the dialog only, so the banner's pot is not read by mistake. "1,234,567"
    /// becomes 1234567.
    /// </summary>
    static long Pool(PlayedGame game) => long.Parse(game.Meet<TopWinnerRankUIDialog>()
        .Node.GetBelow<TopWinnerPot>()!.Node.Get<Label>()!.Text.Replace(",", ""));
}
