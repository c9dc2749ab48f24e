/*
 * Checks where rows, columns, grids and fitters put the children of a panel, and how a window is
 * fitted to the stage. The layout tests share a 400 by 200 panel: With fills it with children and
 * adds an arranger, and Boxes steps the stage and writes the resulting places as text to compare.
 * ScreenFit is tested apart from the stage, with plain sizes going in and coming out.
 */
using System.Globalization;
using System.Numerics;
using Engine.Graphics;
using Engine.Layout;
using Engine.Objects;

namespace Engine.Tests.Layout;

public class LayoutTests
{
    readonly Stage _stage = new(seed: 1);
    readonly Node _panel;

    public LayoutTests() => _panel = _stage.Root.Add("panel").Box(0, 0, 400, 200);

    /// <summary>
    /// The children are added before the arranger, so it finds them in place when it first runs.
    /// Without sizes it adds the arranger alone and leaves the existing children as they are.
    /// </summary>
    T With<T>(T layout, params Vector2[] sizes) where T : Arranger
    {
        foreach (var size in sizes) _panel.Add("child").Box(0, 0, size.X, size.Y);
        return _panel.Add(layout);
    }

    /// <summary>Shown children as "x,y,width,height" from the panel's upper left corner.</summary>
    string Boxes()
    {
        // The step lets pending layout changes take effect before the places are read.
        _stage.Step();
        return string.Join(" ", _panel.Children.Where(c => c.Active).Select(c =>
        {
            // Positions count upwards from the panel's lower left corner here, so the height is
            // turned round below: a 20 high child whose corner is at 90 in the 200 high panel
            // gives 200 - 90 - 20 = 90.
            var corner = c.LocalPosition + c.Corner - _panel.Corner;
            return string.Create(CultureInfo.InvariantCulture,
                $"{corner.X:0.#},{_panel.Size.Y - corner.Y - c.Size.Y:0.#},{c.Size.X:0.#},{c.Size.Y:0.#}");
        }));
    }

    [Fact]
    public void Rows_and_columns_close_up_over_hidden_children_and_follow_changes()
    {
        var row = With(new Row { Spacing = 10, Align = Align.Left, Padding = new(5, 0, 0, 0) }, new(50, 20),
            new(30, 40), new(20, 20));
        // The left padding of 5 comes first, then 5 + 50 + 10 = 65 and 65 + 30 + 10 = 105. Across
        // the row the children are centred: (200 - 20) / 2 = 90.
        Assert.Equal("5,90,50,20 65,80,30,40 105,90,20,20", Boxes());
        _panel.Children[1].ActiveSelf = false;
        Assert.Equal("5,90,50,20 65,90,20,20", Boxes());
        _panel.Children[0].Size = new(100, 200);
        row.Align = Align.Right;
        // Packed from the right edge: 400 - 20 = 380, then 380 - 10 - 100 = 270.
        Assert.Equal("270,0,100,200 380,90,20,20", Boxes());
        // Between changes a child can be moved by hand.
        _panel.Children[2].AnchoredPosition += new Vector2(0, 30);
        Assert.Equal("270,0,100,200 380,60,20,20", Boxes());
        row.Destroy();
        // Destroy takes effect in the step, so the row is gone before the column takes over the
        // same children.
        _stage.Step();
        With(new Column { Spacing = 10, SetsWidth = true });
        _panel.Children[2].Add<LayoutItem>().Stretch = 1;
        _panel.Children[0].Size = new(100, 20);
        // The stretching child gets what is left of the height, 200 - 20 - 10 = 170. The hidden
        // child still takes no room.
        Assert.Equal("0,0,400,20 0,30,400,170", Boxes());
    }

    /// <summary>
    /// With neither count given the width decides: three cells need 320 of the 400, four would need
    /// 430. A row count fills downwards first.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0,0,100,50 110,0,100,50 220,0,100,50 0,60,100,50 110,60,100,50")]
    [InlineData(2, 0, "0,0,100,50 110,0,100,50 0,60,100,50 110,60,100,50 0,120,100,50")]
    [InlineData(0, 2, "0,0,100,50 0,60,100,50 110,0,100,50 110,60,100,50 220,0,100,50")]
    public void Grids_fill_rows_or_columns(int columns, int rows, string boxes)
    {
        With(new Grid { CellSize = new(100, 50), Spacing = new(10), Columns = columns, Rows = rows,
            Align = Align.Left }, new Vector2[5]);
        Assert.Equal(boxes, Boxes());
    }

    [Fact]
    public void Content_sizes_nested_rows_within_one_rebuild()
    {
        With(new Column { Spacing = 4, Padding = new(10) });
        _panel.Add<Fitter>();
        for (var i = 1; i <= 2; i++)
        {
            var line = _panel.Add("line").Box(0, 0, 1, 1);
            line.Add<Row>().Spacing = 5;
            line.Add<Fitter>();
            for (var k = 0; k < i; k++) line.Add("cell").Box(0, 0, 40, 30);
        }
        _panel.RebuildLayout();
        // The wider line is 40 + 5 + 40 = 85, plus 20 padding makes 105. The height is 30 + 4 + 30
        // + 20 = 84. The inner rows must be sized before the column, or the 1 by 1 boxes would be
        // counted.
        Assert.Equal(new Vector2(105, 84), _panel.Size);
        Assert.Equal("32.5,10,40,30 10,44,85,30", Boxes());
    }

    /// <summary>
    /// The stage holds at least 1280 by 720 and grows along one side: 2436 / 1125 * 720 = 1559.04.
    /// Windows narrower than 4:3 or wider than 1560:720 keep those limits.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, ScreenShape.Wide16x9, 1280, 720)]
    [InlineData(2048, 1536, ScreenShape.Tablet4x3, 1280, 960)]
    [InlineData(2560, 1600, ScreenShape.Wide16x10, 1280, 800)]
    [InlineData(2436, 1125, ScreenShape.Long2436x1125, 1559.04f, 720)]
    [InlineData(2160, 1080, ScreenShape.Long18x9, 1440, 720)]
    [InlineData(1000, 2000, ScreenShape.Tablet4x3, 1280, 960)]
    [InlineData(3840, 1080, ScreenShape.Long2436x1125, 1560, 720)]
    public void Windows_show_the_reference_whole(float width, float height, ScreenShape shape, float stageWidth,
        float stageHeight)
    {
        var fit = ScreenFit.For(new(width, height));
        Assert.Equal(shape, ScreenFit.ShapeOf(new(width, height)));
        Assert.Equal(stageWidth, fit.Stage.X, 0.01);
        Assert.Equal(stageHeight, fit.Stage.Y, 0.01);
        // What doesn't fit lies evenly on both sides.
        Assert.Equal(default, fit.ToStage(new(width / 2, height / 2)));
        Assert.Equal(stageWidth / 2, fit.ToStage(fit.Corner + fit.View).X, 0.01);
    }

    /// <summary>
    /// The wanted size is 1280 by 720 times the scale, with the height held to 0.86 of the
    /// screen's: 1080 * 0.86 is cut to 928, and the width follows at 16:9 as 1651.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1, 1280, 720)]
    [InlineData(3840, 2160, 2, 2560, 1440)]
    [InlineData(2880, 1800, 2, 2560, 1440)]
    [InlineData(1920, 1080, 1.5, 1651, 928)]
    [InlineData(3840, 2160, 3, 3302, 1857)]
    [InlineData(1366, 768, 1, 1174, 660)]
    public void New_windows_follow_the_screens_scale_and_leave_room(float width, float height, float scale,
        float wide, float high) =>
        Assert.Equal(new Vector2(wide, high), ScreenFit.WindowOn(new(width, height), scale));
}
