using Engine.Objects;
using Engine.Timing;
using Game.Core;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

/// <summary>A machine of the game in a scene without a window or a server: spins are answered when the test says so.</summary>
public abstract class MachineFixture : GameFixture
{
    protected static readonly string Content = Path.Combine(Root(), "content", "machines");

    protected readonly List<string> Heard = [];

    protected SlotController Scene { get; private set; } = null!;
    protected MachineController Machine => Scene.machineGroupController!.currentMachine!;
    protected MachineGameState State => Machine.machineGameState;

    /// <summary>Opens a machine with 100,000 coins at a bet of 1,000.</summary>
    protected void Open(string file = "orchard-riot", Action<Node>? reels = null, Func<MachineController>? make = null)
    {
        QMConfig.Instant.Merge(new Dict { ["LineTables"] = Read("lines.json"), ["SlotInfo"] = new Dict { ["Played"] = new Dict() }, ["SlotOrder"] = new List<object?> { "Played" } });
        UserProfile.Instance.MachineTestModle = true;
        UserProfile.Instance.coin = 100_000;
        var machines = DataConfigManager.GetInstance();
        machines.SetData(null);
        machines.GetSlotMachineConfigByName("Played")!.ParseDict(Read($"made/{file}.json"));
        SlotController.machineName = "Played";

        var scene = new Node("Scene");
        Scene = scene.Add(new SlotController());
        var console = scene.Add("Console");
        console.Add(new SlotConsole());
        var panel = console.Add("Panel");
        panel.Add(new SlotMiddlePanel());
        var node = panel.Add("ReelsPanel");
        node.Box(0, 0, 837, 406);
        node.Add(make?.Invoke() ?? new MachineController());
        node.Add(new GameConfigs { PanelWidth = 837, PanelHeight = 406 });
        node.Add(new FreespinGame());
        reels?.Invoke(node);
        Stage.Root.Add(scene);
        Stage.Step();
        Stage.Step();
    }

    /// <summary>Steps until it holds; a game that takes longer than a minute for it has stopped.</summary>
    protected double Until(Func<bool> condition, double most = 60)
    {
        var start = Stage.Clock.Time;
        while (!condition())
        {
            Assert.True(Stage.Clock.Time - start < most, $"nothing after {most} s; errors: {string.Join('\n', Errors)}");
            Stage.Step();
        }
        return Stage.Clock.Time - start;
    }

    protected static Dict Read(string file) => (Dict)Json.Parse(File.ReadAllText(Path.Combine(Content, file)))!;

    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Brixa.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
