/*
 * Checks the styles and pictures the game comes with, the readers of style text and picture files,
 * and the colours of one drawn button. The tests don't build on each other, but Pictures and
 * Styles.Game are static, so a picture added under a name in one test stays there for the others
 * in the same run.
 */
using System.Numerics;
using Engine.Graphics;

namespace Engine.Tests.Graphics;

public sealed class ContentTests
{
    [Fact]
    public void The_games_own_styles_and_pictures_are_whole()
    {
        Assert.True(Styles.Game.Problems.Count == 0, string.Join('\n', Styles.Game.Problems));
        Assert.DoesNotContain(Pictures.Aliases.Keys, n => Pictures.Find(n) == null);
        Assert.DoesNotContain(Styles.Game.Palettes.Values, p => p.Picture != "" && Pictures.Find(p.Picture) == null);
    }

    [Fact]
    public void A_faulty_record_names_its_line_and_leaves_the_rest()
    {
        var styles = new Styles();
        styles.Read("my.txt", """
            [shapes]
            good fill=FFFFFF r=4
            bad fill=FFFFF
            worse blur=3
            good fill=000000
            same from=good r=9
            """);
        Assert.Equal(["my.txt:3", "my.txt:4", "my.txt:5"], styles.Problems.Select(p => p[..p.IndexOf(": ")]));
        Assert.Equal(9, styles.Shape("same")!.Radius);
    }

    const string RedJpeg =
        "/9j/2wBDAAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAgICAj/wAARCAAG" +
        "AAgDAREAAhEAAxEA/8QAHwAAAAAMAAAAAAAAAAAAAAAAAAECAwQFBgcICQoL/8QAFBABAAAAAAAAAAAAAAAAAAAAAP/aAAwDAQACAAMA" +
        "AD8AYsyh/wC//9k=";

    [Fact]
    public void Picture_files_are_read_and_broken_ones_are_refused()
    {
        // The product is a long, and the cast keeps its low 32 bits, so the pixels differ widely
        // in all channels, alpha included.
        var pixels = Enumerable.Range(0, 12 * 7).Select(i => (uint)(i * 2654435761u)).ToArray();
        var file = Png.Write(12, 7, pixels);
        var (width, height, back) = PictureFile.Read(file);
        Assert.Equal((12, 7), (width, height));
        Assert.Equal(pixels, back);
        Assert.Throws<InvalidDataException>(() => PictureFile.Read(file[..^30]));
        Assert.Throws<InvalidDataException>(() => PictureFile.Read(new byte[100]));
        var photo = PictureFile.Read(Convert.FromBase64String(RedJpeg));
        Assert.Equal((8, 6), (photo.Width, photo.Height));
        // JPEG doesn't keep colours exactly, so the mask drops the low four bits of each channel.
        // Red, in the lowest byte, may be F0 to FF, and green and blue 00 to 0F.
        Assert.All(photo.Pixels, pixel => Assert.Equal(0xFF0000F0, pixel & 0xFFF0F0F0));
        Assert.False(Pictures.Add("broken", [1, 2, 3]));
        Assert.True(Pictures.Add("from elsewhere", file));
        Assert.Equal(new Vector2(12, 7), Pictures.Find("from elsewhere")!.Size);
        Assert.Null(Pictures.Find("../fonts/x"));
    }

    [Fact]
    public void A_button_has_its_colours_layer_by_layer()
    {
        var target = new PixelTarget(1280, 720);
        var painter = new Painter(target);
        painter.Begin();
        painter.Shape(Styles.Game.Shape("buy")!, Palette.Default, new(-100, -28, 200, 56), Colour.White);
        painter.End(new(1280, 720));
        // From the middle of the upper edge down, as the drawing of this button shows it.
        foreach (var (y, colour) in new[] { (-29, 0x06380F), (-20, 0xE0FCB6), (16, 0x22A41E), (28, 0x06380F),
            (33, 0x0A5A14) })
        {
            // y counts from the middle row, 360, and the shape reaches from -28 to 28. So -29 is
            // row 331, just above its upper edge, and 33 lies below the lower one.
            var pixel = target.Pixels[(360 + y) * 1280 + 640];
            // The pixel has red in its lowest byte and the table has it in its highest, so part 0
            // compares bits 0 to 7 with bits 16 to 23. Each may be 12 off.
            for (var part = 0; part < 3; part++)
                Assert.InRange((int)(pixel >> 8 * part & 255), (colour >> 16 - 8 * part & 255) - 12,
                    (colour >> 16 - 8 * part & 255) + 12);
        }
    }
}
