using Engine.Files;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;

namespace Support.Samples;

/// <summary>On a machine's scene: plays it without a server, for pictures and for trying things out.</summary>
public sealed class SampleMachine : Component, ISample
{
    /// <summary>A file of content/machines.</summary>
    public string machine = "orchard-riot";

    /// <summary>Which of the following spins is played; 0 leaves the machine at rest.</summary>
    public int spin;

    /// <summary>What that spin brings: "spins", "respins", "jackpot", "tension", or so many bets at least.</summary>
    public string wanted = "";

    /// <summary>Shows the scene as during free spins; shows its tips.</summary>
    public bool free, tips;

    /// <summary>Goes on spinning by itself.</summary>
    public bool auto;

    static readonly long[] Bets = [10_000, 20_000, 50_000, 100_000, 200_000, 500_000];

    public void FillSample()
    {
        var library = new MachineLibrary(Content.File("machines"));
        var described = library.Describe(machine);
        var name = described.Name;
        string Text(string key) => DictionaryUtil.GetStringValue(described.Root, "", key);
        QMConfig.Instant.Merge(new Dict
        {
            [LineTableConfig.LINE_TABLES_KEY] = library.LineTables,
            ["SlotInfo"] = new Dict { [name] = new Dict { ["Title"] = Text("title"), ["Palette"] = Text("palette"), ["Card"] = Text("card") } },
            ["SlotOrder"] = new List<object?> { name },
            ["Jackpot"] = new Dict { [name] = DictionaryUtil.GetListValue(described.Root, "jackpots") ?? [] },
            ["Bets"] = new Dict { ["Base"] = new List<object?>(Bets.Select(bet => new Dict { ["bet"] = bet, ["limitLV"] = bet < Bets[^1] ? 1L : 2L })) },
        });
        JackpotData.Instance.OnSignupResponse();
        UserProfile.Instance.MachineTestModle = true;
        UserProfile.Instance.coin = 128_465_000;
        UserProfile.Instance.currentBetNumber = 50_000;
        var machines = DataConfigManager.GetInstance();
        machines.SetData(null);
        machines.GetSlotMachineConfigByName(name)!.ParseDict(library.Open(machine) ?? throw new FileNotFoundException($"{machine} isn't made yet"));
        SlotController.machineName = name;
        this.After(0.1, Spin);
        if (tips)
        {
            UserProfile.Instance.lv = 2;
            this.After(0.3, () =>
            {
                Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
                Stage.Bus.Send(SlotControllerConstants.ShowComJkptWinPanelMsg, new JackpotWinData { name = "Marguerite", coin = 27_000_000, machine = name });
            });
        }
        if (free) this.After(0.2, () => Stage.Bus.Send(SlotControllerConstants.OnEnterFreespin));
    }

    void Spin()
    {
        if (SlotController.Current?.machineGameState is not { } state || spin == 0) return;
        var machine = state.machineController.machineData;
        for (var i = 1; i < spin; i++) machine.CreateData();
        if (wanted != "")
        {
            // Found on a machine beside this one, which then draws the same.
            var other = new DataSwitch(machine.machineConfig) { machineGameState = new MachineSpinState { currentBetNumber = state.currentBetNumber } }.machineData;
            var seed = 0ul;
            do
            {
                SlotServices.Current.Random = new SlotRandom(++seed);
                other.CreateData();
            }
            while (!Brings(other));
            SlotServices.Current.Random = new SlotRandom(seed);
        }
        state.autoRun = auto;
        state.DoSpin();
    }

    bool Brings(MachineData drawn) => wanted switch
    {
        "spins" => drawn.awardProcess.wfst > 0,
        "respins" => drawn.awardProcess.fh == 0,
        "jackpot" => drawn.awardResult.GetJackpotWin().Count > 0,
        "tension" => drawn.smartSoundGroup.smartEffectResult.HasTriggerAnticipation(),
        _ => drawn.awardProcess.lwb >= float.Parse(wanted, System.Globalization.CultureInfo.InvariantCulture),
    };
}
