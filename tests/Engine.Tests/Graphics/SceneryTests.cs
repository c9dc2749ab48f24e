/*
 * Checks drawings that are reused or made over several frames: nodes marked Still, pictures that
 * arrive late, and scenes prepared behind a cover. Draw renders the stage once and returns its
 * vertices, and most tests compare their number, four for a plain quad. When the painter is
 * Patient a picture may be missing at first, so those tests draw again and again under SpinWait,
 * for 30 seconds at most, until it is there or the renderer has finished painting. The last tests
 * turn to the painted pixels and to the names of pictures.
 */
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Tests.Graphics;

public sealed class SceneryTests : IDisposable
{
    readonly Stage _stage = new(seed: 1);
    readonly RecordingTarget _target = new();
    readonly Painter _painter;

    public SceneryTests() => _painter = new(_target, new Atlas(_target, 1024));

    public void Dispose() => _stage.Dispose();

    Vertex[] Draw()
    {
        SceneRenderer.Of(_stage).Draw(_painter);
        return _target.Vertices;
    }

    [Fact]
    public void What_stands_still_looks_as_if_it_were_drawn_anew_whatever_happens_to_it()
    {
        _stage.Root.Add("Before").Box(0, 0, 50, 50).Add(new Image());
        var node = _stage.Root.Add("Still").Box(100, 100, 300, 200);
        var (still, group) = (node.Add(new Still()), node.Add(new Group()));
        node.Add("Wall").Stretch().Add(new Tiles { Style = "merlon", Palette = "slate;moss", Shift = 0.5f });
        node.Add("Hills").Stretch().Add(new Ridge { Kind = RidgeKind.Peaks, Shade = Colour.Black });
        // The changes add up, as nothing is undone between them. The first does nothing, so the
        // scene is also compared as it was built.
        Action[] changes =
        [
            () => { }, () => node.AnchoredPosition += new System.Numerics.Vector2(5, 0), () => node.Size *= 2,
            () => group.Alpha = 0.5f, _painter.Atlas.Clear, () => _painter.Density = 2,
        ];
        foreach (var change in changes)
        {
            change();
            // This draw takes in the change, and the next may repeat what was kept. Turning Still
            // off then has everything drawn anew for the comparison.
            Draw();
            var repeated = Draw();
            still.Enabled = false;
            Assert.Equal(Draw(), repeated);
            still.Enabled = true;
        }
    }

    [Fact]
    public void A_picture_that_is_late_still_appears_in_what_stands_still()
    {
        _painter.Patient = true;
        var node = _stage.Root.Add("Still").Box(0, 0, 100, 100);
        node.Add(new Still());
        node.Add("Picture").Stretch().Add(new Image { Picture = "1f352@castIce" });
        Assert.True(SpinWait.SpinUntil(() => Draw().Length == 4, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void Starting_over_lets_the_pictures_go_and_what_is_kept_does_not_blink()
    {
        var kept = _stage.Root.Add("Kept").Box(0, 0, 100, 100);
        kept.Add("Picture").Stretch().Add(new Image { Picture = "1f352@castGold" });
        var old = _painter.Atlas.Add(500, 500, new uint[250_000]);
        Draw();
        _painter.Patient = true;
        SceneRenderer.Of(_stage).StartOver(_painter, kept);
        // The picture that nothing kept refers to is gone, while the kept one has its four
        // vertices in the very next frame, although the painter is Patient and is so again
        // afterwards.
        Assert.Equal((false, 4, true), (old.Alive, Draw().Length, _painter.Patient));
    }

    [Fact]
    public void A_scene_is_painted_bit_by_bit_behind_the_picture_that_covers_it_and_at_once_before_that()
    {
        _painter.Patient = true;
        var renderer = SceneRenderer.Of(_stage);
        var scene = _stage.Root.Add("Scene").Stretch();
        var cover = _stage.Root.Add("Cover").Stretch();
        cover.Add("Ground").Stretch().Add(new Image { Style = "hall" });
        cover.Add("Picture").Stretch().Add(new Image { Picture = "1f352@castGold" });
        _painter.Atlas.Add(500, 500, new uint[250_000]);
        renderer.Cover = cover;
        Assert.True(SpinWait.SpinUntil(() => Draw().Length > 0 && !renderer.Painting, TimeSpan.FromSeconds(30)));
        // The cover alone, with its pictures ready, is the measure for the steps below.
        var covered = Draw();

        renderer.StartOver(_painter, cover);
        Assert.Equal(covered.Length, Draw().Length);
        scene.Add("Wall").Box(0, 0, 1200, 700).Add(new Image { Style = "dialog" });
        // The wall lies behind the cover, so it adds no vertices yet, but the renderer is at work
        // on it.
        Assert.Equal((covered.Length, true), (Draw().Length, renderer.Painting));
        Assert.True(SpinWait.SpinUntil(() => Draw().Length > 0 && !renderer.Painting, TimeSpan.FromSeconds(30)));

        renderer.Cover = null;
        var before = Draw().Length;
        // Without the cover the wall is drawn too, which is at least one quad, or four vertices,
        // more.
        Assert.InRange(before, covered.Length + 4, int.MaxValue);
        // With no cover to hide the work, a new image has to be there in the first frame, although
        // the painter is Patient.
        scene.Add("Window").Box(0, 0, 1000, 600).Add(new Image { Style = "dialog" });
        Assert.InRange(Draw().Length, before + 4, int.MaxValue);
    }

    /// <summary>Draws a picture that can't be painted, within limits of its own.</summary>
    sealed class Unpaintable : Graphic
    {
        readonly Picture _picture;
        /// <summary>
        /// Lets the first read succeed with an 8 × 8 picture and makes later ones throw, so the
        /// failure comes after the picture has been accepted.
        /// </summary>
        bool _known;

        public Unpaintable() => _picture = new("unpaintable", () =>
        {
            if (_known) throw new NotSupportedException();
            _known = true;
            return Png.Write(8, 8, new uint[64]);
        });

        protected internal override void Draw(Painter painter)
        {
            // If drawing the picture throws, PopClip isn't reached. A clip of 1 × 1 left behind
            // would cut away the wall that follows, so its four vertices also show that the clip
            // is gone.
            painter.PushClip(new(0, 0, 1, 1));
            painter.Picture(_picture, new(0, 0, 8, 8), Colour.White);
            painter.PopClip();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_can_not_be_painted_is_told_once_and_the_rest_of_the_scene_comes_whole(bool covered)
    {
        _painter.Patient = true;
        var errors = new List<string>();
        _stage.OnError = (_, where) => errors.Add(where);
        var renderer = SceneRenderer.Of(_stage);
        var scene = _stage.Root.Add("Scene").Stretch();
        scene.Add(new Still());
        var broken = scene.Add("Broken").Box(0, 0, 8, 8).Add(new Unpaintable());
        scene.Add("Wall").Box(100, 100, 300, 200).Add(new Image());
        if (covered)
        {
            renderer.Cover = _stage.Root.Add("Cover").Stretch();
            renderer.StartOver(_painter, renderer.Cover);
        }
        // The length can't be below 0. That part is there so that a frame is drawn before Painting
        // is read.
        Assert.True(SpinWait.SpinUntil(() => Draw().Length >= 0 && !renderer.Painting, TimeSpan.FromSeconds(30)));
        renderer.Cover = null;
        // The four vertices are the wall's. The graphic that failed has been turned off, so a
        // second draw gives the same and no second error.
        Assert.Equal((4, 4, false), (Draw().Length, Draw().Length, broken.Enabled));
        Assert.Single(errors);
    }

    [Fact]
    public void Shapes_and_parts_come_out_the_same_however_many_threads_paint_them_at_once()
    {
        string[] palettes = ["jade", "slate", ""];
        var shapes = Styles.Game.Shapes.Values.SelectMany(style => palettes.Select(palette =>
            (Func<uint[]>)(() => PaintedShape.Of(style, Styles.Game.Palette(palette), new(90, 60), 1).Pixels)));
        var parts = palettes.SelectMany(palette => Enumerable.Range(0, 6).Select(i => (Func<uint[]>)(() =>
            Pictures.Find($"TileMedal:1f352:palette={palette}#{120 + i}x100")!.Read().Pixels)));
        Func<uint[]>[] all = [.. shapes.Concat(parts)];
        // AsOrdered keeps the results in the order of the paintings, so each can be compared below
        // with the same painting done again on one thread.
        var together = all.AsParallel().AsOrdered().WithDegreeOfParallelism(8)
            .Select(static paint => paint()).ToArray();
        GC.Collect();
        for (var i = 0; i < all.Length; i++) Assert.Equal(all[i](), together[i]);
    }

    /// <summary>
    /// A name with something wrong in it finds no picture, and the null becomes the default size of
    /// (0, 0). The size after # comes out doubled: 120x100 gives 240 × 200.
    /// </summary>
    [Theory]
    [InlineData("TileMedal:1f352:jade", 312, 268)]
    [InlineData("TileMedal:palette=jade#120x100", 240, 200)]
    [InlineData("1f352@castGold", 256, 256)]
    [InlineData("TileMedal:nothing", 0, 0)]
    [InlineData("TileMedal:1f352:nopalette", 0, 0)]
    [InlineData("TileMedal:wrong=1", 0, 0)]
    [InlineData("TileMedal:1f352#0x100", 0, 0)]
    [InlineData("NoPart:1f352", 0, 0)]
    [InlineData("1f352@nothing", 0, 0)]
    public void Parts_and_casts_are_pictures_unless_something_in_their_name_is_wrong(string name, int width,
        int height) =>
        Assert.Equal(new(width, height), Pictures.Find(name)?.Size ?? default);

    [Theory]
    [InlineData("1f34a", "", 0xFF000000)]
    [InlineData("1f34a", "18/00FF00", 0xFF00FF00)]
    [InlineData("TileGem:gemSquare:jade#100x100", "", 0xFF000000)]
    public void A_picture_covers_its_middle_and_only_an_outline_reaches_beyond_it(string picture, string outline,
        uint beside)
    {
        _stage.Resize(new(200, 200));
        _stage.Root.Add("Picture").Box(50, 50, 100, 100)
            .Add(new Image { Picture = picture, Outline = outline, Shadow = false });
        var target = new PixelTarget(200, 200);
        SceneRenderer.Of(_stage).Draw(new Painter(target, new Atlas(target, 512)));
        Assert.NotEqual(0xFF000000, target.Pixels[100 * 200 + 100]);
        // Column 50 is the leftmost of the picture's box, which reaches from 50 to 150. The
        // picture itself leaves the black ground there, and an outline in 00FF00 paints it green.
        Assert.Equal(beside, target.Pixels[108 * 200 + 50]);
        Assert.Same(_stage, Stage.Current);
    }
}
