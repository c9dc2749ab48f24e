using Desktop;
using Dev.Screens;
using Engine.Objects;
using Game.Slots.Runtime;
using Support.Samples;

namespace Dev.Bench;

/// <summary>
/// The real machine scene with the fullest reels: a frame while all of them run, and the longest of 3,000 frames of
/// automatic spins, wins and draws included.
/// </summary>
public sealed class MachineBench : IBenchmark
{
    const string Machine = "fantail-gala", Screen = "FantailGala";

    public string Name => "machine";

    public IEnumerable<(string Name, double Value)> Run()
    {
        var library = Workshop.Open();
        using var screen = VirtualScreen.Ensure();
        using var host = new Host("Bench", hidden: true);
        using var stage = new Stage(seed: 7);
        stage.OnError = static (e, where) => throw new InvalidOperationException(where, e);
        stage.SetService(library);
        var scene = library.Build(Screen)!;
        var sample = scene.Add(new SampleMachine { machine = Machine });
        stage.Root.Add(scene);
        sample.FillSample();
        var meter = new FrameMeter(host, stage);
        meter.Longest(60);
        var spin = SlotController.Current!.machineGameState!;
        spin.autoRun = true;
        spin.DoSpin();
        // Some spins first, a big win among them, so that letters are drawn and code is compiled as for someone who
        // plays.
        meter.Longest(6000);
        yield return ("machine.longest.ms", meter.Longest(3000));
        while (spin.machineController.State != GameState.RUNNING) stage.Step();
        // Without an answer they run on.
        spin.spinConnecting = true;
        foreach (var value in meter.Run(Name)) yield return value;
    }
}
