using Desktop;
using Engine.Objects;

namespace Dev.Bench;

/// <summary>What a frame of a scene like a machine's costs; see <see cref="FrameMeter"/>.</summary>
public sealed class FrameBench : IBenchmark
{
    public string Name => "frame";

    public IEnumerable<(string Name, double Value)> Run()
    {
        Engine.Files.Content.Root = Path.GetFullPath("content");
        using var screen = VirtualScreen.Ensure();
        using var host = new Host("Bench", hidden: true);
        using var stage = new Stage(seed: 7);
        BenchScene.Build(stage.Root);
        foreach (var value in new FrameMeter(host, stage).Run(Name)) yield return value;
    }
}
