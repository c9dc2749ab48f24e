/*
 * Checks Patch and Road by drawing them and looking at single pixels, by asking for places along a
 * road, and by counting quads and garbage. Put lays a graphic over the whole 1280 × 720 drawing,
 * so that its points are also pixel positions, and Painted then draws the stage anew and tests the
 * places it is given.
 */
using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Tests.Graphics;

public sealed class CurvedTests : IDisposable
{
    readonly Stage _stage = new(seed: 1);

    public void Dispose() => _stage.Dispose();

    T Put<T>(T graphic) where T : Curved
    {
        _stage.Root.Add("Curve").Box(0, 0, 1280, 720).Add(graphic);
        return graphic;
    }

    /// <summary>
    /// The numbers are taken in pairs of x and y, so their count has to be even: a lone last one
    /// would fail at pair[1].
    /// </summary>
    static Vector2[] Points(params float[] numbers) =>
        [.. numbers.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];

    /// <summary>Which of the places on the drawing are painted.</summary>
    bool[] Painted(params float[] places)
    {
        var target = new PixelTarget(1280, 720);
        SceneRenderer.Of(_stage).Draw(new Painter(target));
        return [.. Points(places).Select(p => (target.Pixels[(int)p.Y * 1280 + (int)p.X] & 255) > 200)];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_patch_leaves_its_bay_free_and_grows_outwards_whichever_way_it_was_written(bool reversed)
    {
        // The cup has walls at x 100 to 200 and 300 to 400 and a bay between them. Growing by 20
        // moves the left side out to 80, which takes in x 90, and narrows the bay to 220 to 280,
        // which leaves 250 free.
        var cup = Points(100, 100, 200, 100, 200, 300, 300, 300, 300, 100, 400, 100, 400, 400, 100, 400);
        if (reversed) Array.Reverse(cup);
        var patch = Put(new Patch { Points = cup, Round = false });
        Assert.Equal([true, false, true, false], Painted(150, 200, 250, 200, 350, 200, 90, 200));
        patch.Grow = 20;
        Assert.Equal([false, true], Painted(250, 200, 90, 200));
    }

    [Fact]
    public void Dashes_and_stones_are_measured_along_the_road_around_its_corners()
    {
        var road = Put(new Road { Points = Points(100, 100, 250, 100, 250, 350), Round = false, Thick = 10, Dash = 100,
            Gap = 100 });
        // Along the road, (150, 100) is at 50, in the first dash, and (230, 100) at 130, in the
        // gap. (250, 130) is 150 + 30 = 180, still in the gap, (250, 200) is at 250, in the second
        // dash, and (250, 300) at 350, in the next gap.
        Assert.Equal([true, false, false, true, false], Painted(150, 100, 230, 100, 250, 130, 250, 200, 250, 300));
        // The road is 400 long, so three places are at 0, 200 and 400. They come from the middle
        // with y upwards: 200 along is (250, 150), which is 250 - 640 = -390 and 360 - 150 = 210.
        Assert.Equal(Points(-540, 260, -390, 210, -390, 10), road.Spread(3), (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void A_long_road_draws_only_what_is_in_sight_and_makes_no_garbage_while_it_moves()
    {
        var road = Put(new Road { Points = [.. Enumerable.Range(0, 400)
            .Select(i => new Vector2(i * 200, 200 + i % 2 * 200))] });
        var (painter, renderer) = (new Painter(new NoTarget()), SceneRenderer.Of(_stage));
        // Two frames are drawn before the measuring, so that what is set up once doesn't count as
        // garbage.
        for (var frame = 0; frame < 2; frame++) renderer.Draw(painter);
        Assert.InRange(painter.Quads, 100, 1500);

        // A drop of 2000 puts the road outside the 720 high drawing, and a new value each time
        // makes the road change with every run that is measured.
        var drop = 2000;
        Assert.Equal(0, Garbage.Of(() =>
        {
            road.Drop = drop++;
            renderer.Draw(painter);
        }));
        Assert.Equal(0, painter.Quads);
    }
}
