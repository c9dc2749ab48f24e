/*
 * Runs one changing scene for 270 frames through two painters and compares their pixels. The plain
 * painter draws the whole frame each time, while the other draws to a KeepingTarget, whose
 * Backdrop parts the frame into what is added to a kept picture and what is drawn over a copy of
 * it. Both painters draw the same stage after a single step, so a difference comes from the
 * parting and not from the scene.
 */
using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Tests.Graphics;

public sealed class BackdropTests : IDisposable
{
    const int Width = 640, Height = 360;

    readonly Stage _stage = new(seed: 1);
    readonly KeepingTarget _target = new();
    readonly PixelTarget _plain = new(Width, Height);

    public void Dispose() => _stage.Dispose();

    /// <summary>Things move below, above and beside others, stop, go, and begin again.</summary>
    [Fact]
    public void The_kept_picture_and_what_is_drawn_over_it_make_the_whole_frame()
    {
        _stage.Resize(new(Width, Height));
        var root = _stage.Root;
        Image Add(string style, float x, float y, float width, float height, string palette = "") =>
            root.Add(style).Box(x, y, width, height).Add(new Image { Style = style, Palette = palette });
        Add("machineCard", 0, 0, Width, Height, "fruit");
        var card = Add("panel", 60, 40, 300, 200).Node;
        var turning = root.Add("Turning").Box(300, 60, 240, 240);
        turning.Add(new Rays { Colour = new(1, 1, 1, 0.4f), Speed = 0 });
        var symbol = root.Add("Symbol").Box(80, 60, 100, 100);
        symbol.Add(new Image { Picture = "cherries" });
        var lid = Add("bar", 40, 100, 560, 60);
        var label = root.Add("Text").Box(100, 100, 400, 60).Add(new Label { Text = "128,465", Style = "num" });
        var square = root.Add("Square").Box(500, 250, 60, 60);
        square.Add(new Image { Colour = new(1, 0.5f, 0) });

        Painter kept = new(_target), plain = new(_plain);
        // The last change is the label's new text in frame 230. The 39 frames after it leave the
        // scene untouched, which is why nothing may count as moving at the end.
        for (var frame = 0; frame < 270; frame++)
        {
            // In a pattern "and" binds before "or", so the symbol moves in frames 0 to 59 and
            // again in 121 to 159, and rests in between.
            if (frame is < 60 or > 120 and < 160) symbol.AnchoredPosition += new Vector2(1.7f, 0.6f);
            if (frame < 90) turning.Rotation += 0.7f;
            if (frame % 50 == 30) label.Text = $"{frame}";
            if (frame == 100) lid.Enabled = false;
            if (frame == 130) lid.Enabled = true;
            // The square turns at the multiples of 7 from 154 to 224 and so stands still for six
            // frames between turns, unlike the symbol, which moves in successive frames.
            if (frame is > 150 and < 230 && frame % 7 == 0) square.Rotation += 10;
            if (frame == 170) card.Destroy();
            if (frame == 200)
            {
                // The same places of the pages are filled in another order.
                root.Add("New").Box(0, 0, 90, 90).SiblingIndex = 0;
                root.Children[0].Add(new Image { Picture = "lemon" });
                // The plain painter's atlas is left as it is, so from here the two painters may
                // have the same picture at different places of their pages.
                kept.Atlas.Clear();
            }
            _stage.Step();
            SceneRenderer.Of(_stage).Draw(kept);
            SceneRenderer.Of(_stage).Draw(plain);
            // A pixel is wrong when one of its channels is more than 3 of 255 off, and 12 such
            // pixels out of 640 × 360 = 230,400 are allowed.
            var wrong = _plain.Pixels.Zip(_target.Pixels).Count(static pair => Distance(pair.First, pair.Second) > 3);
            Assert.True(wrong <= 12, $"Frame {frame}: {wrong} pixels differ");
        }
        // By now all of it has stood still for a while.
        Assert.Equal(0, _target.Moving);
    }

    /// <summary>
    /// The largest difference among the four 8-bit channels, not their sum: 0xFF000010 and
    /// 0xFF000514 differ by 4 and by 5, which gives 5.
    /// </summary>
    static int Distance(uint a, uint b)
    {
        var most = 0;
        for (var shift = 0; shift < 32; shift += 8)
            most = Math.Max(most, Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)));
        return most;
    }

    /// <summary>Does what the window does.</summary>
    sealed class KeepingTarget : IDrawTarget
    {
        readonly Backdrop _backdrop = new();
        /// <summary>
        /// Neither picture has a Ground, because drawing has to go on top of the pixels already
        /// there: those of earlier frames here, and the copied backdrop in _frame.
        /// </summary>
        readonly PixelTarget _kept = new(Width, Height) { Ground = null };
        readonly PixelTarget _frame = new(Width, Height) { Ground = null };

        public KeepingTarget() => _kept.Pixels.AsSpan().Fill(0xFF000000);

        public uint[] Pixels => _frame.Pixels;
        public int Moving => _backdrop.Moving.Vertices.Length;

        /// <summary>
        /// The backdrop hears of a new page as well, since what it kept may have been drawn from
        /// the old one. Both pictures get the page because a batch of either part may use it.
        /// </summary>
        public void MakePage(int page, int size)
        {
            _backdrop.Renew(page);
            _kept.MakePage(page, size);
            _frame.MakePage(page, size);
        }

        public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
        {
            _kept.Write(page, x, y, width, height, pixels);
            _frame.Write(page, x, y, width, height, pixels);
        }

        public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size)
        {
            // Part has to come first, as it fills Fresh and Moving. Fresh goes into the kept
            // picture for good, and Moving goes over the copy, so that it leaves no trace in _kept
            // for the next frame.
            _backdrop.Part(vertices, batches, size, new(Width, Height));
            _kept.Draw(_backdrop.Fresh.Vertices, _backdrop.Fresh.Batches, size);
            _kept.Pixels.CopyTo(_frame.Pixels, 0);
            _frame.Draw(_backdrop.Moving.Vertices, _backdrop.Moving.Batches, size);
        }
    }
}
