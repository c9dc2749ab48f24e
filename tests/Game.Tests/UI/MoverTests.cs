/*
 * Tests things that move along a path or by themselves: bezier flights, a linked slider and
 * scrollbar, a ticker, a carousel and animation curves. The path and the curve are pure
 * calculations checked with numbers. The others are built from the sample screens by Show and
 * watched while the stage's clock runs.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Input;
using Engine.Objects;
using Game.UI.Flights;
using Game.UI.Lists;
using Spare.Effects;
using Spare.Lists;
using Support.Samples;

namespace Game.Tests.UI;

public class MoverTests : GameFixture
{
    [Fact]
    public void A_shaped_path_is_scaled_to_the_flight_and_spread_by_its_points()
    {
        var path = new BezierPath { end = new(100, 0), middlePoint = [new(20, 50), new(80, -30)],
            delta = [Vector2.Zero, new(10, 0)] };
        var ways = Enumerable.Range(0, 20).Select(_ => BezierPath.Way(path, Stage.Root, new(5, 0), new(5, 200)))
            .ToList();
        // The flight is 200 long and the drawn path 100, so its points are doubled and moved to
        // the start: (20, 50) becomes (45, 100). The second point may stray by 10 x 2 around 165.
        // Clamping it to 145 to 185 makes the comparison fail when it lies outside.
        Assert.All(ways, way => Assert.Equal([new(5, 0), new(45, 100), new(Math.Clamp(way[2].X, 145, 185), -60),
            new(5, 200)], way));
        Assert.True(ways.DistinctBy(way => way[2]).Count() > 1);
    }

    [Fact]
    public void Slider_and_bar_move_together_and_the_ticker_goes_round()
    {
        var look = Show("SpareLists");
        var (slider, bar) = (look.Get<Slider>("Table/Both/Slider")!, look.Get<Scrollbar>("Table/Both/Scrollbar")!);
        var told = 0;
        Stage.Bus.Listen(SetScrollViewValueWithSlider.ScrollbarChange, () => told++);
        slider.Value = 0.25f;
        // Each side sets the other, yet one change is told once. An echo between the two would
        // raise the count.
        Assert.Equal((0.25f, 1), (bar.Value, told));
        bar.Value = 1;
        Assert.Equal((1, 2), (slider.Value, told));

        Stage.Advance(4);
        Assert.Equal(["Second", "Third", "First"],
            look.Find("Ticker/View/Viewport/Content")!.Children.Select(row => row.Name));
    }

    [Fact]
    public void Cards_share_the_width_and_wait_under_a_finger()
    {
        var cards = Show("SpareLists").Get<CircleScrollPanel>("Circle/Cards")!;
        cards.ShowNumber = 2;
        cards.Fill(4, static (list, _) => list.NewRow("Card"));
        Stage.Advance(1);
        var row = cards.Get<ListView>()!.RowAt(cards.Get<ListView>()!.Nearest)!;
        Assert.Equal(582 * 0.4f, row.Node.Size.X, 1);
        var (input, first) = (InputService.Of(Stage), cards.index);
        input.Press(row.Node);
        // A held card stops the turning for as long as the press lasts. After the release there is
        // time for exactly one turn.
        Stage.Advance(5);
        Assert.Equal(first, cards.index);
        input.Release();
        Stage.Advance(4);
        Assert.Equal((first + 1) % 4, cards.index);
    }

    [Fact]
    public void Curves_hold_their_ends()
    {
        var curve = new Curve([new(1, 10), new(2, 20), new(4, 0, -5, 0)]);
        Assert.Equal([10, 10, 15, 20, 0, 0], new[] { 0, 1, 1.5f, 2, 4, 9 }.Select(curve.At));
        // Halfway between 20 and 0 a straight line gives 10. The key at 4 arrives with a slope of
        // -5 and the one at 2 leaves with 0, which adds 2 x 5 / 8 = 1.25.
        Assert.Equal(11.25f, curve.At(3));
    }

    Node Show(string screen)
    {
        var look = Stage.Root.Add(SampleScreens.Open().Build(screen)!);
        // One step lets the screen settle before a test reads it.
        Stage.Step();
        return look;
    }
}
