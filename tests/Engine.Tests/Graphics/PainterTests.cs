/*
 * Checks what the Painter and the SceneRenderer hand to a target: clipping, bending, filling,
 * order, colours, and the coming and going of atlas pages. Most tests read back quads, vertices
 * and batches from a RecordingTarget, and those about finished colours draw to a small
 * PixelTarget. Box places nodes from the upper left corner of a 1280 × 720 stage, while the
 * recorded quads count from its middle with y upwards, so x 100 becomes -540 and y 100 becomes
 * 260. The tests of pages share _painter.Atlas with the drawing, so the order of adding and
 * drawing matters there.
 */
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Tests.Graphics;

public sealed class PainterTests : IDisposable
{
    readonly Stage _stage = new(seed: 1);
    readonly RecordingTarget _target = new();
    readonly Painter _painter;

    /// <summary>
    /// Pages of 512 are filled by a few pictures of 200 × 200, so the tests reach a second and
    /// third page quickly.
    /// </summary>
    public PainterTests() => _painter = new(_target, new Atlas(_target, 512));

    public void Dispose() => _stage.Dispose();

    Node Box(string name, float x, float y, float width, float height, Node? parent = null) =>
        (parent ?? _stage.Root).Add(name).Box(x, y, width, height);

    void Draw() => SceneRenderer.Of(_stage).Draw(_painter);

    [Fact]
    public void Clipping_cuts_quads_and_what_they_show()
    {
        var window = Box("Window", 100, 100, 100, 100);
        window.Add(new Mask());
        Box("Half", 50, 0, 100, 100, window).Add(new Image { Colour = new(1, 0, 0) });
        Box("Away", 200, 0, 100, 100, window).Add(new Image());
        Draw();
        Assert.Equal(1, _target.Quads);
        // "Half" begins at 150 and is cut off at the window's right edge, 200. That leaves 50 of
        // its width, from 150 - 640 = -490, and 360 - 200 = 160 as its lower edge. "Away" begins
        // at 300 and gives no quad at all.
        Assert.Equal(new Area(-490, 160, 50, 100), _target.Bounds(0));

        window.Get<Mask>()!.Enabled = false;
        Draw();
        Assert.Equal(2, _target.Quads);
    }

    [Fact]
    public void What_is_longer_than_a_page_shows_in_a_large_window_too()
    {
        Box("Beam", 0, 0, 400, 20).Add(new Image { Style = "plank" });
        // At this density the 400 wide beam needs 1200 pixels, more than a page of 512 can take in
        // one piece.
        _painter.Density = 3;
        Draw();
        Assert.True(_target.Quads > 0);
    }

    [Fact]
    public void A_text_that_was_measured_after_its_change_is_still_drawn_anew()
    {
        var label = Box("Text", 0, 0, 400, 60).Add(new Label { Text = "I" });
        Draw();
        var one = _target.Quads;
        label.Text = "III";
        // Reading Layout brings it up to date before the drawing does. The drawing must not
        // conclude from this that the text is unchanged, so three equal letters have to give three
        // times the quads.
        _ = label.Layout;
        Draw();
        Assert.Equal(3 * one, _target.Quads);
    }

    [Fact]
    public void A_turned_quad_keeps_the_right_part()
    {
        var window = Box("Window", 100, 100, 100, 100);
        window.Add(new Mask());
        var turned = Box("Turned", 50, 0, 100, 100, window);
        turned.Rotation = 45;
        turned.Add(new Image());
        Draw();
        Assert.True(_target.Quads > 0);
        // What is left of a turned quad may come as several quads, so each is checked against the
        // window's sides, 100 - 640 = -540 and 200 - 640 = -440, with 0.01 for rounding.
        for (var i = 0; i < _target.Quads; i++)
        {
            var bounds = _target.Bounds(i);
            Assert.InRange(bounds.Left, -540.01f, -440);
            Assert.InRange(bounds.Right, -540, -439.99f);
        }
    }

    [Fact]
    public void A_drum_bends_what_lies_on_it_and_nothing_else()
    {
        var drum = Box("Drum", 0, 0, 100, 300);
        drum.Add(new Drum());
        for (var row = 0; row < 3; row++) Box("Row", 0, row * 100, 100, 100, drum).Add(new Image());
        // Order 1 puts this image last in the drawing, after "Beside", so it is quad 4 and
        // "Beside" is quad 3.
        Box("Apart", 0, 0, 100, 100, drum).Add(new Canvas { Order = 1 }).Node.Add(new Image());
        Box("Beside", 100, 0, 100, 100).Add(new Image());
        Draw();
        var heights = Enumerable.Range(0, 5).Select(q => _target.Bounds(q).Height).ToArray();
        // The bent rows still fill the drum's 300: the middle one grows and the outer two shrink
        // by the same amount.
        Assert.Equal(300, heights[0] + heights[1] + heights[2], 0.01f);
        Assert.InRange(heights[1], 105, 115);
        Assert.Equal(heights[0], heights[2], 0.01f);
        // "Beside" is outside the drum and keeps its 100. "Apart" has a canvas of its own but lies
        // on the drum where the first row does, so it is bent to the same height.
        Assert.Equal((100, heights[0]), (heights[3], heights[4]));
    }

    [Theory]
    [InlineData(0.25f, false, "upper right")]
    [InlineData(0.25f, true, "upper left")]
    [InlineData(0.75f, false, "upper right, lower right, lower left")]
    [InlineData(1f, false, "upper left, upper right, lower left, lower right")]
    public void A_radial_fill_sweeps_from_the_top(float part, bool back, string quarters)
    {
        Box("Disc", 0, 0, 1280, 720).Add(new Image { Fill = FillKind.Radial, FillAmount = part, FillBack = back });
        var pixels = new PixelTarget(64, 36);
        SceneRenderer.Of(_stage).Draw(new(pixels, new Atlas(pixels, 64)));
        // The drawing is a twentieth of the stage's size, with its middle at (32, 18). The four
        // places lie well inside their quarters, away from the edges of the sweep, so each is
        // wholly white or not white at all.
        foreach (var (name, x, y) in new[] { ("upper left", 20, 10), ("upper right", 44, 10), ("lower left", 20, 26),
            ("lower right", 44, 26) })
            Assert.Equal(quarters.Contains(name), pixels.Pixels[y * 64 + x] == uint.MaxValue);
    }

    [Fact]
    public void Canvases_are_drawn_and_touched_by_their_order()
    {
        foreach (var (name, order) in new[] { ("High", 5), ("Plain", 0), ("Low", -1), ("AlsoHigh", 5) })
        {
            // The width is worked out before the node is added, so it tells the nodes apart: High
            // is 10, Plain 11, Low 12 and AlsoHigh 13. The expected order below is therefore Low,
            // Plain, High, AlsoHigh, where equal orders keep the order of adding.
            var node = Box(name, 0, 0, 10 + _stage.Root.Children.Count, 10);
            node.Add(new Image());
            if (order != 0) node.Add(new Canvas { Order = order });
        }
        Draw();
        Assert.Equal([12f, 11f, 10f, 13f], Enumerable.Range(0, 4).Select(q => _target.Bounds(q).Width));

        var scene = SceneRenderer.Of(_stage);
        // The place is 5 pixels in from the upper left corner, where the four overlap. Each change
        // below takes the topmost out of reach, first by its image and then by its group, so the
        // next one down is found.
        Assert.Equal("AlsoHigh", scene.Pick(new(-635, 355))?.Node.Name);
        _stage.Root.Find("AlsoHigh")!.Get<Image>()!.Touch = false;
        Assert.Equal("High", scene.Pick(new(-635, 355))?.Node.Name);
        _stage.Root.Find("High")!.Add(new Group { Touch = false });
        Assert.Equal("Plain", scene.Pick(new(-635, 355))?.Node.Name);
    }

    [Fact]
    public void Groups_fade_together_and_light_adds()
    {
        var group = Box("Group", 0, 0, 10, 10);
        group.Add(new Group { Alpha = 0.5f });
        group.Add(new Image { Colour = new(1, 1, 1, 0.5f) });
        Box("Light", 0, 0, 10, 10).Add(new Image { Colour = new(1, 0, 0), Look = Look.Add });
        Draw();
        // 0.5 of the group times 0.5 of the image is 0.25, or 0x40 of 255. The colour is already
        // multiplied by alpha, so white has 0x40 in all channels. Added light has an alpha of 0,
        // so it covers nothing beneath it. A quad has four vertices, so the second begins at 4.
        Assert.Equal(0x40404040u, _target.Vertices[0].Colour);
        Assert.Equal(0x000000FFu, _target.Vertices[4].Colour);
    }

    [Fact]
    public void What_is_lit_still_hides_what_it_covers()
    {
        var card = Box("Card", 0, 0, 1280, 720);
        card.Add(new Image());
        Box("Picture", 0, 0, 1280, 720, card).Add(new Image { Colour = new(0.5f, 0, 0) });
        SceneRenderer.Of(_stage).Lit = card;
        var pixels = new PixelTarget(4, 4);
        SceneRenderer.Of(_stage).Draw(new(pixels, new Atlas(pixels, 64)));
        // Red is 0x93, brighter than the half the picture has by itself. Green and blue stay 0,
        // which shows that the white card beneath doesn't shine through.
        Assert.Equal(0xFF000093, pixels.Pixels[5]);
    }

    [Fact]
    public void A_page_stays_until_its_pictures_are_made_anew()
    {
        var atlas = _painter.Atlas;
        var first = atlas.Add(200, 200, new uint[200 * 200]);
        while (atlas.Pages < 3) atlas.Add(200, 200, new uint[200 * 200]);
        // The first call gives false, so the second is made too. Its awaited keeps the page for
        // now: the slot is leaving but still alive. The call after them, with nothing awaited,
        // takes the page away, and three pages become two.
        Assert.False(atlas.Tidy([], gently: true, awaited: false) || atlas.Tidy([], gently: true, awaited: true));
        Assert.True(first is { Alive: true, Leaving: true });
        Assert.False(atlas.Tidy([], gently: true, awaited: false));
        Assert.Equal((false, 2), (first.Alive, atlas.Pages));
    }

    /// <summary>As when the window is made larger.</summary>
    [Fact]
    public void A_picture_is_seen_in_its_old_size_until_the_new_one_is_made_though_its_page_leaves()
    {
        // A gate for the painting of the picture: open for the small size, closed by Reset while
        // the larger one is asked for, and opened again by Set.
        using var painted = new ManualResetEventSlim(true);
        var file = Png.Write(256, 256, new uint[256 * 256]);
        var picture = new Picture("slow", () =>
        {
            painted.Wait();
            return file;
        });
        _painter.Patient = true;
        Assert.True(SpinWait.SpinUntil(() => Quads(30) == 1, TimeSpan.FromSeconds(30)));
        var atlas = _painter.Atlas;
        Slot last;
        do last = atlas.Add(200, 200, new uint[200 * 200]);
        while (atlas.Pages < 2);
        Quads(30, last, last, last);
        while (atlas.Pages < 3) atlas.Add(200, 200, new uint[200 * 200]);

        painted.Reset();
        // The larger size is held at the gate, so the four quads are the picture in its old size
        // and three times the other slot. The old size's page may not go before the new one is
        // there.
        for (var frame = 0; frame < 4; frame++) Assert.Equal(4, Quads(200, last, last, last));
        Assert.Equal(3, atlas.Pages);
        painted.Set();
        Assert.True(SpinWait.SpinUntil(() => Quads(200, last, last, last) == 4 && atlas.Pages == 2,
            TimeSpan.FromSeconds(30)));

        // Draws one frame and gives its number of quads: one for the picture if there is anything
        // to show of it, and one for each other slot.
        int Quads(float size, params Slot[] others)
        {
            _painter.Begin();
            _painter.Picture(picture, new(0, 0, size, size), Colour.White, shadow: false);
            foreach (var slot in others) _painter.Picture(slot, new(0, 0, 10, 10));
            _painter.End(new(1280, 720));
            return _target.Quads;
        }
    }

    /// <summary>So their memory isn't taken at the same time.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 3)]
    public void A_page_leaves_before_the_next_is_opened_unless_the_screen_shows_it(int shown, int pages)
    {
        var (atlas, most) = (_painter.Atlas, 0);
        for (var i = 0; i < 150; i++)
        {
            var slot = atlas.Add(60, 60, new uint[60 * 60]);
            // With shown at 0 the batches of pages 0 and 1 draw nothing, so an old page can go
            // before another is opened and there are at most 2. With 1 both are on the screen and
            // have to stay, so a third is opened.
            atlas.Tidy([new(slot.Page, 0, 9), new(0, 9, shown), new(1, 9, shown)], gently: true, awaited: shown > 0);
            Assert.True(slot.Alive);
            most = Math.Max(most, atlas.Pages);
        }
        Assert.Equal(pages, most);
    }

    [Fact]
    public void A_full_atlas_gives_up_the_page_that_the_screen_needs_least()
    {
        var atlas = _painter.Atlas;
        Box("Gem", 0, 0, 200, 200).Add(new Image { Picture = "gem" });
        Draw();
        var slots = new List<Slot>();
        while (atlas.Pages < 3) slots.Add(atlas.Add(200, 200, new uint[200 * 200]));
        var before = atlas.Version;
        Draw();
        Assert.NotEqual(before, atlas.Version);
        // The gem on page 0 is all that the screen shows. Page 1 is given up, its slots with it,
        // while those on page 0 and on the newest page, 2, live on.
        Assert.All(slots, slot => Assert.Equal(slot.Page != 1, slot.Alive));
        Assert.Equal(new Batch(0, 0, 1), Assert.Single(_target.Batches));

        // The page's memory is used again, and a picture comes back after all are cleared.
        while (atlas.Pages < 3) slots.Add(atlas.Add(200, 200, new uint[200 * 200]));
        Assert.Equal(1, slots[^1].Page);
        atlas.Clear();
        Draw();
        Assert.Equal((1, 1), (atlas.Pages, _target.Quads));
    }

    [Fact]
    public void What_can_not_be_drawn_is_reported_once_and_the_rest_is_drawn()
    {
        var errors = 0;
        _stage.OnError = (_, _) => errors++;
        Box("Bad", 0, 0, 10, 10).Add(new Broken());
        Box("Good", 0, 0, 10, 10).Add(new Image());
        Draw();
        Draw();
        Assert.Equal((1, 1), (errors, _target.Quads));
    }

    /// <summary>
    /// Throws whenever it is drawn. The second Draw above must neither report it again nor lose the
    /// image after it.
    /// </summary>
    sealed class Broken : Graphic
    {
        protected internal override void Draw(Painter painter) => throw new InvalidOperationException("no");
    }
}
