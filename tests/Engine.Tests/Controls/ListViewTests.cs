/*
 * Tests the list view, which keeps row objects only for entries near the visible part and asks a
 * fill function for them by index. Make builds a list 300 long with its templates, Fill supplies
 * rows of chosen sizes and logs every index asked for, and Seen turns the visible rows into text
 * such as "7@0 8@100". Most tests fill a list, move it by jump, offset or drag, let the stage run
 * until it rests, and compare that text. Rows may have size 0 or be missing altogether, and such
 * entries must not upset the places of the others.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;

namespace Engine.Tests.Controls;

public class ListViewTests : StageFixture
{
    readonly InputService _input;

    public ListViewTests()
    {
        _input = InputService.Of(_stage);
        // An error inside a fill function or event handler fails the test at once.
        _stage.OnError = (e, _) => throw e;
    }

    /// <summary>A view 300 long with row templates "row" and "tall"; a row's name is its entry.</summary>
    ListView Make(bool horizontal = false)
    {
        var node = _stage.Root.Add("list").Box(0, 0, 300, 300);
        // NewRow finds its template by name among these children, so the names here must match
        // those the fill functions pass.
        var templates = node.Add("Templates");
        templates.Add("row").Box(0, 0, 50, 50).Add<Image>();
        templates.Add("page").Box(0, 0, 300, 300).Add<Image>();
        return node.Add(new ListView { Horizontal = horizontal });
    }

    /// <summary>Fills with rows of the sizes that the function gives; none where it gives less than 0.</summary>
    void Fill(ListView list, int count, Func<int, float> size) => list.Fill(count, (view, index) =>
    {
        // Logging comes before the early return, so entries without a row are recorded as asked
        // for too.
        _log.Add(index.ToString());
        if (size(index) < 0) return null;
        var row = view.NewRow("row");
        row.Node.Name = index.ToString();
        // The size is set along the scrolling direction, before the row is handed back for the
        // list to place.
        row.Node.Size = list.Horizontal ? new(size(index), 50) : new(50, size(index));
        return row;
    });

    /// <summary>The rows really to be seen, as "entry@place".</summary>
    static string Seen(ListView list)
    {
        var seen = new List<string>();
        var view = list.Viewport!;
        foreach (var row in list.Rows)
        {
            Assert.True(row.Node.Active);
            Vector2 low = view.ToLocal(row.Node.ToWorld(row.Node.Corner)) - view.Corner, high = low + row.Node.Size;
            // Y grows upwards, but places are counted from the top. A row 100 high at the top of a
            // 300 high view has low 200 and high 300, which gives start 0 and end 100.
            var (start, end) = list.Horizontal ? (low.X, high.X) : (view.Size.Y - high.Y, view.Size.Y - low.Y);
            // The small margin drops rows that merely touch an edge. A row of height 0 at the very
            // top is dropped as well, while one further down is listed.
            if (end > 0.01f && start < list.Length - 0.01f) seen.Add($"{row.Node.Name}@{MathF.Round(start)}");
        }
        return string.Join(" ", seen);
    }

    /// <summary>
    /// Jumps too far down stop at the end: 1000 rows of 100 in a view of 300 leave 997 at the top,
    /// whether 998 or 5000 was asked for. In the uneven case at 50, entry 51 has height 0 and
    /// shares place 50 with entry 52, and 54 has no row. Two rows of 100 do not fill the view, so
    /// that list stays at its start.
    /// </summary>
    public static readonly TheoryData<string, int, string> Jumps = new()
    {
        { "even", 0, "0@0 1@100 2@200" },
        { "even", 7, "7@0 8@100 9@200" },
        { "even", 998, "997@0 998@100 999@200" },
        { "even", 5000, "997@0 998@100 999@200" },
        { "uneven", 50, "50@0 51@50 52@50 53@120 55@200" },
        { "uneven", 1000, "991@-70 992@10 993@100 995@100 996@150 997@150 998@220" },
        { "few", 1, "0@0 1@100" },
    };

    /// <summary>Heights from 0 to 100, and every fifth entry without a row.</summary>
    static float Uneven(int index) => index % 5 == 4 ? -1 : index % 3 == 0 ? 0 : 40 + index % 7 * 10;

    [Theory]
    [MemberData(nameof(Jumps))]
    public void It_jumps_to_any_entry_with_few_objects(string kind, int index, string seen)
    {
        var list = Make();
        Fill(list, kind == "few" ? 2 : 1000, i => kind == "uneven" ? Uneven(i) : 100);
        list.JumpTo(index);
        Assert.Equal(seen, Seen(list));
        // The view must already be at rest after the jump; nothing may drift once the stage runs.
        _stage.Advance(1);
        Assert.Equal(seen, Seen(list));
        // However many entries there are, only a handful of row objects may exist.
        Assert.InRange(list.Content!.Children.Count, 2, 25);
    }

    /// <summary>
    /// Sizes of rows above are only guessed until they come into sight; what is seen must not move for that.
    /// </summary>
    [Fact]
    public void Scrolling_back_over_unknown_rows_moves_all_rows_evenly()
    {
        var list = Make();
        Fill(list, 1000, Uneven);
        list.JumpTo(500);
        _stage.Step();
        for (var i = 0; i < 200; i++)
        {
            // Places are kept by entry index, not by row object, since an object may serve another
            // entry after the step.
            var before = list.Rows.ToDictionary(r => r.Index, list.PlaceInView);
            list.Offset -= 37;
            _stage.Step();
            // Only rows present both before and after the step can be compared. Each must have
            // moved by the same 37, even when a newly measured row above differs from its guessed
            // size.
            foreach (var row in list.Rows)
                if (before.TryGetValue(row.Index, out var place)) Assert.Equal(place + 37, list.PlaceInView(row), 0.1);
        }
        // Makes sure that the 7400 scrolled really led over many entries that had never been
        // measured.
        Assert.True(list.Rows[0].Index < 400);
    }

    [Fact]
    public void Entries_come_and_go_and_rows_are_set_up_once()
    {
        var list = Make();
        var made = 0;
        var gone = new List<int>();
        list.Fill(100, (view, index) =>
        {
            _log.Add($"{index}");
            var row = view.NewRow("row");
            // Ready marks an object that has been set up before. Without the check, a reused row
            // would subscribe again and report each recycling several times.
            if (!row.Ready)
            {
                row.Ready = true;
                made++;
                row.Recycled += () => gone.Add(row.Index);
            }
            row.Node.Name = index.ToString();
            return row;
        });
        // Six rows of 50 fill the view, and three more are prepared beyond its edge.
        Assert.Equal("0 1 2 3 4 5 6 7 8", Taken());
        list.Content!.MoveTo(new(0, 2000), 2);
        _stage.Advance(3);
        Assert.Equal("40@0 41@50 42@100 43@150 44@200 45@250", Seen(list));
        // Every entry before the first remaining row must have been recycled exactly once.
        Assert.Equal(list.Rows[0].Index, gone.Count);
        Assert.InRange(made, 9, 14);
        // Throws away the indexes logged while scrolling, so that the next check counts only those
        // asked for by Refresh.
        Taken();
        var kept = list.RowAt(41);
        list.Refresh();
        Assert.Same(kept, list.RowAt(41));
        Assert.Equal(list.Rows.Count, Taken().Split(' ').Length);
        // More entries at the far end do not touch what is in sight, so nothing is asked for again
        // and the offset stays.
        list.SetCount(200);
        Assert.Equal("", Taken());
        Assert.Equal(2000, list.Offset);
        // 42 rows of 50 are 2100 long, so the offset falls from 2000 to 1800 and entry 36 comes to
        // the top.
        list.SetCount(42);
        Assert.Equal("36@0 37@50 38@100 39@150 40@200 41@250", Seen(list));
        list.SetCount(3, keepPlace: false);
        _stage.Step();
        Assert.Equal("0@0 1@50 2@100", Seen(list));
        list.SetCount(0);
        _stage.Step();
        Assert.Equal("", Seen(list));
    }

    /// <summary>A loading row at the top, pulled into sight by hand and then given its place.</summary>
    [Fact]
    public void A_row_tells_that_its_size_changed()
    {
        var list = Make();
        Fill(list, 20, i => i == 0 ? 0 : 100);
        // Entry 0 exists but has height 0, so it is not listed.
        Assert.Equal("1@0 2@100 3@200", Seen(list));
        _input.Press(list.Node);
        _input.Move(list.Node.WorldPosition - new Vector2(0, 20));
        _input.Move(list.Node.WorldPosition - new Vector2(0, 250));
        _stage.Step();
        var head = list.RowAt(0)!.Node;
        // Pulled beyond its start, the list has a negative offset. It must exceed 80 so that the
        // head, 70 high, fits wholly into the gap.
        var pulled = -list.Offset;
        Assert.True(pulled > 80);
        head.Size = new(50, 70);
        // Size and place are set by hand, without telling the list, so that the head sits right
        // above entry 1.
        head.AnchoredPosition = new(25, 70);
        Assert.Equal($"0@{MathF.Round(pulled - 70)} 1@{MathF.Round(pulled)}",
            string.Join(" ", Seen(list).Split(' ')[..2]));
        _input.Release();
        // Telling the list about the new size must not shift anything at that moment; only
        // afterwards does it settle with the head at 0 and entry 1 at 70.
        list.Resized(0);
        Assert.Equal($"0@{MathF.Round(pulled - 70)} 1@{MathF.Round(pulled)}",
            string.Join(" ", Seen(list).Split(' ')[..2]));
        _stage.Advance(1);
        Assert.Equal("0@0 1@70 2@170 3@270", Seen(list));
        // Shrunk to nothing again, the head must give up its 70 as soon as the list is told,
        // without a step.
        head.Size = new(50, 0);
        list.Resized(0);
        Assert.Equal("1@0 2@100 3@200", Seen(list));
    }

    [Fact]
    public void Endless_pages_snap_both_ways()
    {
        var list = Make(horizontal: true);
        (list.Snapping, list.SnapTime, list.SnapBelow) = (true, 0.2f, 99999);
        list.Snapped += i => _log.Add($"rest {i}");
        list.DragEnded += _ =>
        {
            // Pulling to the right brings the page before, hence -1 for a positive velocity.
            // Slower than 1, no target is set and the list returns to the nearest page.
            if (MathF.Abs(list.Velocity.X) >= 1) list.SnapTo(list.Nearest + (list.Velocity.X > 0 ? -1 : 1));
        };
        // A count of -1 makes the list endless in both directions, so negative indexes are asked
        // for as well.
        list.Fill(-1, (view, index) =>
        {
            var row = view.NewRow("page");
            row.Node.Name = index.ToString();
            return row;
        });
        Assert.Equal("0@0", Seen(list));
        list.SnapTo(list.Nearest + 1);
        _stage.Advance(0.5);
        Assert.Equal(1, list.Nearest);
        _stage.Advance(1);
        Assert.Equal("1@0", Seen(list));
        for (var i = 0; i < 3; i++)
        {
            // 80 is less than half a page of 300, so the nearest page is still the current one and
            // each flick moves by exactly one: from 1 to 0, -1 and -2.
            _input.Drag(list.Node, new(80, 0), 0.1);
            _stage.Advance(1.5);
        }
        Assert.Equal("-2@0", Seen(list));
        Assert.Equal("rest 1 rest 0 rest -1 rest -2", Taken());
        // Let go without a flick, it falls back.
        _input.Press(list.Node);
        // Twelve moves of 10 pull the page 120 aside, less than half its width. The 48 steps
        // without movement let the velocity die down, so the release does not count as a flick.
        for (var i = 0; i < 60; i++)
        {
            _input.Move(_input.Pointer.Position + new Vector2(i < 12 ? 10 : 0, 0));
            _stage.Step();
        }
        Assert.NotEqual("-2@0", Seen(list));
        _input.Release();
        _stage.Advance(1.5);
        Assert.Equal("-2@0", Seen(list));
    }

    [Fact]
    public void Slots_without_rows_end_the_list_early()
    {
        var list = Make();
        Fill(list, 200, i => i < 10 ? 50 : -1);
        // Ten rows of 50 are 500 long, so the furthest offset is 200. Only on the way does the
        // list learn that the other 190 slots are empty, and it must then come back from 400.
        list.Offset = 400;
        _stage.Advance(1);
        Assert.Equal("4@0 5@50 6@100 7@150 8@200 9@250", Seen(list));
        Assert.Equal(200, list.MaxOffset);
        // An endless list whose function never gives a row must still stop asking and stay empty.
        list.Fill(-1, (_, _) => null);
        Assert.Empty(list.Rows);
    }
}
