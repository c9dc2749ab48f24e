using System.Diagnostics;
using System.Numerics;
using Desktop;
using Engine.Graphics;
using Game.Slots.Runtime;

namespace Dev.Bench;

/// <summary>
/// What a frame of the real window costs the whole program where the processor fills the pixels too: in the lobby, and
/// in a machine at rest and while its reels run. And how often the frame covers the window, by kinds of quads.
/// </summary>
public sealed class FillBench : IBenchmark
{
    const int Frames = 120;

    public string Name => "fill";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var game = new PlayedGame(Seat.Seasoned with { AllEvents = true });
        using var screen = VirtualScreen.Ensure();
        using var host = new Host("Bench");
        host.Show(game.Stage);
        var tally = new Tally();
        var painter = new Painter(tally);
        foreach (var value in Measure("lobby")) yield return value;
        game.Enter("FantailGala");
        foreach (var value in Measure("rest")) yield return value;
        game.StartSpin();
        game.Until(() => game.Machine.machineController.State == GameState.RUNNING);
        // Without an answer the reels run on.
        game.Machine.spinConnecting = true;
        foreach (var value in Measure("reels")) yield return value;
        game.Machine.spinConnecting = false;

        IEnumerable<(string, double)> Measure(string scene)
        {
            Show(60);
            using var program = Process.GetCurrentProcess();
            var (spent, watch) = (program.TotalProcessorTime, Stopwatch.StartNew());
            Show(Frames);
            var took = watch.Elapsed.TotalMilliseconds;
            program.Refresh();
            spent = program.TotalProcessorTime - spent;
            yield return ($"fill.{scene}.processor.ms", spent.TotalMilliseconds / Frames);
            yield return ($"fill.{scene}.ms", took / Frames);
            for (var i = 0; i < 2 * Frames; i++)
            {
                if (i == Frames) tally.Clear();
                game.Step();
                SceneRenderer.Of(game.Stage).Draw(painter);
            }
            foreach (var (kind, part) in tally.Parts) yield return ($"fill.{scene}.{kind}", part / Frames);
        }

        void Show(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                game.Step();
                host.Draw();
            }
        }
    }

    /// <summary>Adds up how much of the window the quads of each kind take.</summary>
    sealed class Tally : IDrawTarget
    {
        /// <summary>A quad is large from this part of the window on.</summary>
        const float Large = 0.02f;

        readonly Backdrop _backdrop = new();
        readonly QuadList _seen = new();

        public Dictionary<string, double> Parts { get; } = [];

        public void Clear() => Parts.Clear();

        public void MakePage(int page, int size) => _backdrop.Renew(page);

        public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
        {
        }

        public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size)
        {
            for (var i = 0; i < vertices.Length; i += 4)
            {
                var part = Part(vertices.Slice(i, 4), size);
                Add((vertices[i].Effect & Effects.Field) != 0 ? "letters" : part > Large ? "large" : "small", part);
            }
            _backdrop.Part(vertices, batches, size, size);
            foreach (var list in (QuadList[])[_backdrop.Fresh, _backdrop.Moving])
                for (var i = 0; i < list.Vertices.Length; i += 4)
                    Add("drawn", Part(list.Vertices.Slice(i, 4), size));
        }

        void Add(string kind, float part) => Parts[kind] = Parts.GetValueOrDefault(kind) + part;

        /// <summary>What of the window a quad covers.</summary>
        float Part(ReadOnlySpan<Vertex> quad, Vector2 size)
        {
            _seen.Clear();
            _seen.Add(0, quad, new Area(-size / 2, size));
            var area = 0f;
            for (var i = 0; i < _seen.Vertices.Length; i += 4)
            {
                var at = _seen.Vertices.Slice(i, 4);
                Vector2 across = at[2].Position - at[0].Position, down = at[3].Position - at[1].Position;
                area += MathF.Abs(across.X * down.Y - across.Y * down.X) / 2;
            }
            return area / size.X / size.Y;
        }
    }
}
