using System.Numerics;
using Desktop;
using Engine.Graphics;
using Engine.Objects;
using Raylib_cs;

namespace Dev.Bench;

/// <summary>
/// What a stage's frame costs, beside the same quads drawn bare: corners turned into place, then the same drawing
/// calls. Filling the pixels is the graphics card's work and not counted.
/// </summary>
sealed class FrameMeter
{
    const int Rounds = 9, Frames = 60;

    readonly BareTarget _bare;
    readonly Painter _painter;
    readonly SceneRenderer _scene;
    readonly Stage _stage;

    public FrameMeter(Host host, Stage stage)
    {
        _stage = stage;
        host.Show(stage);
        host.Draw();
        _bare = new BareTarget(host.Target);
        _painter = new Painter(_bare) { Patient = true };
        _scene = SceneRenderer.Of(stage);
    }

    void Whole()
    {
        _stage.Step();
        _scene.Draw(_painter);
    }

    /// <summary>
    /// The longest of so many frames, in milliseconds of this thread's own work: what other programs take doesn't
    /// count.
    /// </summary>
    public double Longest(int frames)
    {
        var longest = 0L;
        _bare.Mute = true;
        for (var i = 0; i < frames; i++)
        {
            var start = OwnTime.Now();
            Whole();
            longest = Math.Max(longest, OwnTime.Now() - start);
        }
        _bare.Mute = false;
        return longest / 1e6;
    }

    public IEnumerable<(string Name, double Value)> Run(string name)
    {
        for (var i = 0; i < 300; i++) Shown(Whole);
        List<double> whole = [], plain = [];
        // By turns, so that whatever else the machine does strikes both alike.
        for (var round = 0; round < Rounds; round++)
        {
            whole.Add(Measure(Whole));
            _bare.Keep = true;
            Shown(Whole);
            Shown(Whole);
            _bare.Keep = false;
            plain.Add(Measure(_bare.Again));
        }
        whole.Sort();
        plain.Sort();
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) Whole();
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        yield return ($"{name}.ratio", whole[Rounds / 2] / plain[Rounds / 2]);
        yield return ($"{name}.ms", whole[Rounds / 2]);
        yield return ($"{name}.bare.ms", plain[Rounds / 2]);
        yield return ($"{name}.draws", _painter.Draws);
        yield return ($"{name}.quads", _painter.Quads);
        yield return ($"{name}.garbage.bytes", garbage / (double)Frames);
    }

    static double Measure(Action frame)
    {
        var spent = 0L;
        for (var i = 0; i < Frames; i++) spent += Shown(frame);
        return spent / 1e6 / Frames;
    }

    /// <summary>Draws and waits until the picture is done; answers this thread's work before the waiting.</summary>
    static unsafe long Shown(Action frame)
    {
        Raylib.BeginDrawing();
        var start = OwnTime.Now();
        frame();
        var spent = OwnTime.Now() - start;
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
        Raylib.EndDrawing();
        return spent;
    }

    /// <summary>
    /// Passes frames on, and can draw the last two that it kept again from their corners alone: by turns, since the
    /// target draws only what changes.
    /// </summary>
    sealed class BareTarget(IDrawTarget target) : IDrawTarget
    {
        sealed record Frame(Vertex[] Corners, Matrix3x2[] Places, Batch[] Batches, Vector2 Size);

        Frame? _last, _next;
        Vertex[] _placed = [];

        public bool Keep { get; set; }

        /// <summary>Leaves the pixels out, which take a machine without a graphics card long.</summary>
        public bool Mute { get; set; }

        public int PageHeight(int size) => target.PageHeight(size);

        public void MakePage(int page, int size) => target.MakePage(page, size);

        public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) =>
            target.Write(page, x, y, width, height, pixels);

        public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size)
        {
            if (!Mute) target.Draw(vertices, batches, size);
            if (!Keep) return;
            var corners = vertices.ToArray();
            // Each quad has a place of its own, as in a program that knows nothing but quads.
            var places = new Matrix3x2[corners.Length / 4];
            for (var i = 0; i < places.Length; i++)
            {
                var middle = corners[i * 4].Position;
                places[i] = Matrix3x2.CreateTranslation(middle);
                for (var k = i * 4; k < i * 4 + 4; k++) corners[k].Position -= middle;
            }
            (_last, _next) = (new(corners, places, batches.ToArray(), size), _last);
            if (_placed.Length < corners.Length) _placed = new Vertex[corners.Length];
        }

        public void Again()
        {
            var (corners, places, batches, size) = _next!;
            (_last, _next) = (_next, _last);
            for (var i = 0; i < places.Length; i++)
                for (var k = i * 4; k < i * 4 + 4; k++)
                {
                    _placed[k] = corners[k];
                    _placed[k].Position = Vector2.Transform(corners[k].Position, places[i]);
                }
            target.Draw(_placed.AsSpan(0, corners.Length), batches, size);
        }
    }
}
