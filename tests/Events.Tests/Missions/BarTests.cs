/*
 * Lifts a counter by a message on the stage's bus, as a flight of gems or coins does, and reads
 * from Group how visible the things near it are. The first test sends both the opening and the
 * closing message and checks after each. The second never closes the counter, and watches a
 * dialog's title while the dialog comes in.
 */
using Engine.Graphics;
using Game.UI.Flights;

namespace Events.Tests.Missions;

public sealed class BarTests
{
    /// <summary>The gems' counter is lifted over the missions' bar, on the points of the day.</summary>
    [Fact]
    public void A_figure_under_a_lifted_counter_gives_way_and_comes_back() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["DailyMission", "MissionPass"] }, static game =>
        {
            game.OpenTab("DailyMission");
            game.Wait(1);
            var (points, close) = (game.Find("Top/Slider"), game.Find("Top/BtnClose"));
            game.Stage.Bus.Send(GemsFlyBezierObject.GemsCameraOpen);
            game.Wait(0.5);
            // Both are compared in one moment: the slider has to be gone entirely, and the close
            // button still whole, so a bar that faded as one would fail.
            Assert.Equal((0, 1), (Group.AlphaOf(points), Group.AlphaOf(close)));
            game.Stage.Bus.Send(GemsFlyBezierObject.GemsCameraClose);
            game.Wait(0.5);
            Assert.Equal(1, Group.AlphaOf(points));
        });

    [Fact]
    public void A_title_that_only_passes_below_a_lifted_counter_stays_whole() => PlayedGame.Run(
        Seat.Seasoned, static game =>
        {
            game.CloseDialogs();
            game.Stage.Bus.Send(CoinsFlyBezierObject.BalanceCoinsOpen);
            game.Wait(0.5);
            game.Do("OpenPiggyBank");
            var title = game.Find("PiggyBankDialog/ContentPanel/Title");
            for (var frame = 0; frame < 60; frame++)
            {
                // A title without a Group can't have been faded and counts as 1. The check comes
                // before the step, so the first frame is tested too.
                Assert.Equal(1, title.Get<Group>()?.Alpha ?? 1);
                game.Step();
            }
        });
}
