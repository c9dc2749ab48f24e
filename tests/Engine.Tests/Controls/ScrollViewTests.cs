/*
 * Drives a ScrollView with simulated input on a seeded Stage and checks where its content comes to
 * rest. Make builds a view with more content than fits, At reads the distance scrolled from its
 * start, and the tests send drags, presses and wheel turns through _input, letting stage time pass
 * with Step or Advance before they read again. The stage and its input service are fields, but
 * xUnit makes a new instance for each test case, so no scroll position carries over. Expected
 * places follow from the view's 300 and the content's 1000 pixels, which leave 700 to scroll.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Layout;
using Engine.Objects;

namespace Engine.Tests.Controls;

public class ScrollViewTests
{
    readonly Stage _stage = new(seed: 1);
    readonly InputService _input;

    public ScrollViewTests() => _input = InputService.Of(_stage);

    /// <summary>A view of 200 × 300 on 1000 pixels.</summary>
    ScrollView Make(bool horizontal = false, Node? parent = null)
    {
        var view = (parent ?? _stage.Root).Add("view").Box(100, 100, 200, 300)
            .Add(new ScrollView { Horizontal = horizontal, Vertical = !horizontal });
        // The content is as wide as the view across the scrolling direction and 1000 along it,
        // which leaves 1000 - 300 = 700 to scroll upright, or 1000 - 200 = 800 sideways.
        view.Content!.Box(0, 0, horizontal ? 1000 : 200, horizontal ? 300 : 1000);
        return view;
    }

    /// <summary>
    /// Both directions count up from 0 at the start: upright scrolling lifts the content's top
    /// edge, while sideways scrolling takes its left edge below zero, hence the minus. A negative
    /// result means the content is pulled past its start.
    /// </summary>
    static float At(ScrollView view, bool horizontal = false) =>
        horizontal ? -view.Content!.OffsetMin.X : view.Content!.OffsetMax.Y;

    [Fact]
    public void It_follows_the_finger_runs_on_and_comes_back_at_the_end()
    {
        var view = Make();
        var places = new List<float>();
        view.Scrolled += at => places.Add(at.Y);
        // 100 pixels in 0.1 seconds is a finger speed of 1000 a second. The bounds below leave
        // room for the first pixels of a drag, which count as a possible tap and don't move the
        // content.
        _input.Drag(view.Node, new(0, 100), 0.1);
        Assert.InRange(At(view), 75, 100);
        Assert.InRange(view.Velocity.Y, 600, 1000);
        _stage.Advance(0.5);
        Assert.True(At(view) > 200);
        // A touch stops it.
        _input.Press(view.Node);
        var held = At(view);
        _stage.Advance(0.5);
        Assert.Equal(held, At(view));
        _input.Release();
        // Two slow pulls of 250 take back more than the content has travelled, so it ends up
        // beyond its start, where At is negative, until the next Advance lets it spring back to 0.
        _input.Drag(view.Node, new(0, -250), 1);
        _input.Drag(view.Node, new(0, -250), 1);
        Assert.InRange(At(view), -150, -50);
        _stage.Advance(1);
        Assert.Equal(0, At(view), 0.01);
        // Scrolled reports the normalised place, which is 1 at the start and 0 at the far end.
        Assert.Equal(1, places[^1]);
        view.Ends = ScrollEnd.Clamped;
        _input.Drag(view.Node, new(0, -100), 0.1);
        Assert.Equal(0, At(view), 0.01);
    }

    /// <summary>As a mouse does, whose last way and release come in one frame. A quick one needs few for it all.</summary>
    [Theory]
    [InlineData(10, 10)]
    [InlineData(3, 40)]
    [InlineData(1, 120)]
    public void It_runs_on_when_the_pointer_still_moves_as_it_lets_go(int steps, float way)
    {
        var view = Make();
        _input.Press(view.Node);
        for (var i = 0; i < steps; i++)
        {
            // The step comes before the move, so no frame passes between the last move and
            // Release. Were they swapped, the pointer would have rested for a frame before it let
            // go.
            _stage.Step();
            _input.Move(_input.Pointer.Position + new Vector2(0, way));
        }
        _input.Release();
        var left = At(view);
        // The content follows the whole way except the tap range: three moves of 40 give 120 less
        // InputService.TapRange.
        Assert.Equal(steps * way - InputService.TapRange, left, 0.01);
        _stage.Advance(0.5);
        Assert.InRange(At(view) - left, 100, 700);
    }

    [Fact]
    public void Code_wheel_and_bar_move_it_too()
    {
        var view = Make();
        var bar = _stage.Root.Add("bar").Box(320, 100, 20, 300);
        bar.Add<Image>();
        bar.Add("Handle").Stretch().Add<Image>();
        // The first view is destroyed at once so that a second one, with a bar, can take over the
        // same node and its 1000 pixels of content.
        view.DestroyNow();
        view = view.Node.Add(new ScrollView { VerticalBar = bar.Add<Scrollbar>() });
        view.CanDrag = false;
        _input.Drag(view.Node, new(0, 100));
        Assert.Equal(0, At(view), 0.01);
        // This moves the content itself and not the view, so the bar's value below shows that the
        // view notices changes it didn't make.
        view.Content!.MoveTo(view.Content!.AnchoredPosition + new Vector2(0, 350), 0.3);
        _stage.Advance(0.5);
        Assert.Equal(350, At(view), 0.01);
        // 350 of the 700 that can be scrolled is 0.5, and the handle's 0.3 is the visible 300 of
        // 1000.
        Assert.Equal(0.5f, view.VerticalBar!.Value, 0.001);
        Assert.Equal(0.3f, view.VerticalBar.HandleSize, 0.001);
        _input.Turn(new(0, 1));
        _stage.Advance(0.5);
        Assert.Equal(270, At(view), 0.01);
        // From 270, a turn of 0.25 moves 20 and not a quarter of 200, a whole turn moves 200 down
        // to 50, and a turn of 10 stops at 0.
        view.WheelStep = 200;
        // A touchpad's small turns don't go by whole steps.
        foreach (var (turn, left) in new[] { (0.25f, 250), (1, 50), (10, 0) })
        {
            _input.Turn(new(0, turn));
            _stage.Advance(0.5);
            Assert.Equal(left, At(view), 0.01);
        }
        // The pull is far longer than the bar, so it ends at the bar's limit and the content at
        // its own: 1000 - 300 = 700.
        _input.Drag(bar.Find("Handle")!, new(0, -1000));
        _stage.Step();
        Assert.Equal(700, At(view), 0.01);
    }

    /// <summary>However a screen has placed it: content that grows stays at its start, and 0 means there.</summary>
    [Fact]
    public void Growing_content_starts_at_the_start()
    {
        var node = _stage.Root.Add("view").Box(100, 100, 200, 300);
        var column = node.Add("Viewport").Stretch().Add("Content").Stretch();
        column.Add<Column>().SetsWidth = true;
        column.Add<Fitter>().FitWidth = false;
        // The view is added while the content is still empty. The ten rows of 50 come later and
        // make it 500 high at the next step, which must not shift it from the start.
        var view = node.Add<ScrollView>();
        for (var i = 0; i < 10; i++) column.Add("row").Box(0, 0, 50, 50);
        _stage.Step();
        Assert.Equal(new Vector2(200, 500), column.Size);
        Assert.Equal(0, column.AnchoredPosition.Y);
        Assert.Equal(1, view.NormalisedPosition.Y);
    }

    /// <summary>A list that runs sideways within one that runs up and down: the direction decides.</summary>
    [Fact]
    public void Nested_views_share_drags_by_direction()
    {
        var outer = Make();
        var inner = Make(horizontal: true, outer.Content);
        // The inner view covers the outer one's opening, and the button lies in both, so a drag
        // that begins on it could belong to either.
        inner.Node.Box(0, 0, 200, 300);
        var button = inner.Content!.Add("button").Box(0, 100, 200, 100);
        button.Add<Image>();
        var clicks = 0;
        button.Add<Button>().Clicked += () => clicks++;
        _input.Drag(button, new(0, 60), 0.5);
        Assert.True(At(outer) > 40 && At(inner, true) == 0);
        // Back to the start, so that the outer view's place after the sideways drag shows that
        // drag alone.
        outer.NormalisedPosition = new(0, 1);
        _input.Drag(button, new(-60, 0), 0.5);
        Assert.True(At(outer) < 0.01f && At(inner, true) > 40);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void The_touch_that_stops_a_flick_presses_nothing()
    {
        var view = Make();
        var clicks = 0;
        view.Content!.Add<Image>();
        view.Content.Add<Button>().Clicked += () => clicks++;
        _input.Drag(view.Node, new(0, 100), 0.1);
        _stage.Advance(0.2);
        // The content is still running on at 0.2 seconds, so this click stops it and isn't
        // counted. The next one finds it at rest and is.
        _input.Click(view.Node);
        Assert.Equal((0, 0f), (clicks, view.Velocity.Y));
        _input.Click(view.Node);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_tap_counts_while_the_list_closes_up_where_a_row_has_gone()
    {
        var view = Make();
        var clicks = 0;
        view.Content!.Add<Image>();
        view.Content.Add<Button>().Clicked += () => clicks++;
        // The default is (0, 0), which is the far end, so At is 700.
        view.NormalisedPosition = default;
        _stage.Advance(1);
        // Raising the lower edge by 120 shortens the content to 880. The far end is now at 580,
        // and the view moves there from 700 by itself, at a speed no finger gave it. That speed
        // must not swallow the click as a flick's does.
        view.Content.OffsetMin += new Vector2(0, 120);
        _stage.Advance(0.1);
        Assert.True(view.Velocity.Length() > 300);
        _input.Click(view.Node);
        Assert.Equal(1, clicks);
    }
}
