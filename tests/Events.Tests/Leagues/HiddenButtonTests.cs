/*
 * Spins until points fly to an event button that has been scrolled out of sight, and checks that
 * the flight ends on the rail's arrow.
 */
using Game.Dialogs;
using Game.UI.Flights;

namespace Events.Tests.Leagues;

public sealed class HiddenButtonTests
{
    /// <summary>The rail has scrolled on to the next four buttons.</summary>
    [Fact]
    public void Points_fly_to_the_rails_arrow_while_the_button_is_out_of_sight() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 120, ByCalendar = true, Start = new(2026, 6, 4, 18, 0, 0, DateTimeKind.Utc),
    }, static game =>
    {
        game.Enter();
        game.Spin();
        game.CloseDialogs();
        game.Click("EventsLeft/Buttons/BtnBottom");
        game.Wait(1);
        BezierObject? points = null;
        game.SpinUntil(() => (points = DialogManager.Instance.FlyRoot.GetAllBelow<BezierObject>(hidden: true)
            .Find(static thing => thing.Node.Name == "Fly")) != null);
        // The curve's last point is where the flight ends; it is turned into world coordinates, in
        // which Contains can test it.
        var landing = DialogManager.Instance.FlyRoot.ToWorld(points!.bezierCurve[^1]);
        Assert.True(game.Find("EventsLeft/Buttons/BtnBottom").Contains(landing), $"They land at {landing}");
    });
}
