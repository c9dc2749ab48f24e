using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Data;
using Game.Network;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

/// <summary>
/// A machine of the game in a scene without a window or a server: each spin is answered within its start.
/// </summary>
public abstract class MachineFixture : GameFixture
{
    /// <summary>Messages and notices in their order, as far as the test listens.</summary>
    protected readonly List<string> Heard = [];

    protected MachineFixture()
    {
        var around = new Around(this);
        Stage.SetService<IDialogOpener>(around);
        Stage.SetService<INotices>(around);
    }

    protected SlotController Scene { get; private set; } = null!;
    protected MachineController Machine => Scene.machineGroupController!.currentMachine!;
    protected MachineGameState State => Machine.machineGameState;

    /// <summary>Another dialog keeps offers away.</summary>
    protected bool Blocked { get; set; }

    /// <summary>Opens Orchard Riot, or another machine, with 100,000 coins at a bet of 1,000.</summary>
    /// <param name="built">Plays in place of the file's machine, without a feature game.</param>
    protected void Open(string file = "orchard-riot", MachineController? machine = null,
        Action<GameConfigs>? set = null,
        MachineBuilder? built = null)
    {
        var library = new MachineLibrary(Engine.Files.Content.File("machines"));
        var name = library.Describe(file).Name;
        QMConfig.Instant.Merge(new Dict
        {
            [LineTableConfig.LINE_TABLES_KEY] = library.LineTables, ["SlotInfo"] = new Dict { [name] = new Dict() },
            ["SlotOrder"] = new List<object?> { name },
        });
        UserProfile.Instance.MachineTestModle = true;
        UserProfile.Instance.coin = 100_000;
        var machines = DataConfigManager.GetInstance();
        machines.SetData(null);
        machines.GetSlotMachineConfigByName(name)!.ParseDict(built == null
            ? library.Open(file)! : Json.ParseDict(built.Text())!);
        SlotController.machineName = name;

        var scene = new Node("Scene");
        Scene = scene.Add(new SlotController());
        scene.Add("Console").Add(new SlotConsole());
        var panel = scene.Find("Console")!.Add("Panel");
        panel.Add(new SlotMiddlePanel());
        var reels = panel.Add("ReelsPanel").Box(0, 0, 837, 406);
        reels.Add(machine ?? new MachineController());
        var configs = reels.Add(new GameConfigs { PanelWidth = 837, PanelHeight = 406 });
        set?.Invoke(configs);
        reels.Add(new FreespinGame());
        if (built == null) reels.Add(new FeatureGame());
        Stage.Root.Add(scene);
        Stage.Advance(0.1);
    }

    protected void Listen(params string[] messages)
    {
        foreach (var message in messages) Stage.Bus.Listen(message, () => Heard.Add(message));
    }

    protected string Taken()
    {
        var text = string.Join(" ", Heard);
        Heard.Clear();
        return text;
    }

    /// <summary>The results of the next spins: a row of five symbols for each row of the reels, lowest first.</summary>
    protected void Draw(params (string Rows, Action<AwardProcess>? Set)[] results)
    {
        var left = new Queue<(string Rows, Action<AwardProcess>? Set)>(results);
        SlotServices.Current.TestRecord = () =>
        {
            if (!left.TryDequeue(out var next)) return null;
            var data = Machine.machineData;
            var rows = next.Rows.Split('/')
                .Select(row => row.Split(' ').Select(data.itemManager.getSymbolIndex).ToArray()).ToArray();
            var grid = Enumerable.Range(0, rows[0].Length).Select(reel => rows.Select(row => row[reel]).ToList())
                .ToList();
            data.resultData.RandomStrips.ChangeResult(grid!);
            var record = new AwardProcess();
            record.PushDisplay(grid);
            next.Set?.Invoke(record);
            return record;
        };
    }

    /// <summary>Steps until it holds, and tells how long that took.</summary>
    protected double Until(Func<bool> condition, double most = 60)
    {
        var start = Stage.Clock.Time;
        while (!condition())
        {
            Assert.True(Stage.Clock.Time - start < most, $"nothing after {most} s; {string.Join('\n', Errors)}");
            Stage.Step();
        }
        return Stage.Clock.Time - start;
    }

    protected double Spin()
    {
        Assert.True(Scene.DoSpin());
        return Until(() => !State.spinning);
    }

    // There are no dialogs: whoever opens one goes on at once.
    sealed class Around(MachineFixture test) : IDialogOpener, INotices
    {
        public bool IsBlocked => test.Blocked;
        public bool ShowsNetworkError => false;

        public bool Open(DialogRequest request)
        {
            test.Heard.Add(request.Dialog);
            return false;
        }

        public void OpenNetworkError(BaseRequest? request) => test.Heard.Add("network error");
        public void OpenWaiting(float seconds, bool closesItself, object? owner) { }
        public void OpenWaitingAfter(float delay, float seconds, object owner) { }
        public void CloseWaiting(object? owner) { }
        public void OpenNotice(Dict notice) { }
        public void OpenGiftExpired() { }
        public void OpenTimeIsUp() { }
        public void LoadLoadingScene() { }
    }
}
