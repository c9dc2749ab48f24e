/*
 * Plays one spin, then another with candies on the first reel, and checks when WIN changes its
 * text.
 */
namespace Themes.Tests.Links;

public sealed class CandyFlightTests
{
    [Fact]
    public void While_candies_fly_into_their_jars_WIN_no_longer_tells_the_spin_before() => PlayedGame.Run(
        Seat.Seasoned, static game =>
    {
        game.Enter("RoduzUduv");
        game.SpinFor(1.5f, 4);
        game.FinishSpin();
        Stops.Always("Candy1,Candy1,*; Ruby; Ruby");
        game.StartSpin();
        // Without this the later check would pass even if the text had changed at the start.
        Assert.NotEqual("GOOD LUCK!", game.Text("BottomBar/Win"));
        game.FinishSpin(() => !game.Machine.machineController.ReelsRun);
        game.Wait(0.1);
        Assert.Equal("GOOD LUCK!", game.Text("BottomBar/Win"));
        game.FinishSpin();
    });
}
