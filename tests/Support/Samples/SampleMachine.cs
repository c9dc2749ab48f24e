/*
 * Sets up one slot machine from the content files so that its scene runs on made-up data.
 * FillSample merges a small configuration, gives the profile coins and a bet, and names the
 * machine for SlotController; only then does it start what the fields ask for. That later work
 * waits a moment and reaches the running machine through SlotController.Current or the stage's
 * bus. For a wanted result, Spin plays the spins of a take that Scout found.
 */
using System.Collections;
using Engine.Files;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;
using Support.Machines;

namespace Support.Samples;

/// <summary>On a machine's scene: plays it without a server, for pictures and for trying things out.</summary>
public sealed class SampleMachine : Component, ISample
{
    /// <summary>A file of content/machines.</summary>
    public string machine = "orchard-riot";

    /// <summary>
    /// What it spins for: a feature as ./dev simulate calls it, "win", "big win" or "tension". Empty leaves it at rest.
    /// </summary>
    public string wanted = "";

    /// <summary>Shows the scene as during free spins; shows its tips.</summary>
    public bool free, tips;

    /// <summary>This reel begins full of wilds.</summary>
    public int wildReel = -1;

    /// <summary>Goes on spinning by itself.</summary>
    public bool auto;

    /// <summary>
    /// The greatest has to stay last: the configuration below gives 500,000 a limitLV of 2 and the
    /// smaller bets 1.
    /// </summary>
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
            ["SlotInfo"] = new Dict { [name] = new Dict { ["Title"] = Text("title"), ["Palette"] = Text("palette"),
                ["Card"] = Text("card") } },
            ["SlotOrder"] = new List<object?> { name },
            ["Jackpot"] = new Dict { [name] = DictionaryUtil.GetListValue(described.Root, "jackpots") ?? [] },
            ["Bets"] = new Dict { ["Base"] = new List<object?>(
                Bets.Select(bet => new Dict { ["bet"] = bet, ["limitLV"] = bet < Bets[^1] ? 1L : 2L })) },
        });
        JackpotData.Instance.OnSignupResponse();
        UserProfile.Instance.MachineTestModle = true;
        UserProfile.Instance.coin = 128_465_000;
        UserProfile.Instance.currentBetNumber = 50_000;
        var machines = DataConfigManager.GetInstance();
        machines.SetData(null);
        machines.GetSlotMachineConfigByName(name)!.ParseDict(library.Open(machine)
            ?? throw new FileNotFoundException($"{machine} isn't made yet"));
        SlotController.machineName = name;
        if (wanted != "")
        {
            // Titles are compared entry by entry: "big win, tension" answers to "tension" but not
            // to "win". First throws when no take matches.
            var take = new Scout(name, library.Open(machine)!).Takes(wanted)
                .First(take => take.Title.Split(", ").Contains(wanted));
            // The store has to hold what the take starts from before Spin plays it.
            Scout.Fill(SlotServices.Current.Store, take.Stored);
            Run(Spin(take));
        }
        // Reel 0 counts, so only a negative number leaves the reels alone.
        if (wildReel >= 0) this.After(0.05,
            () => FillWithWilds(SlotController.Current!.machineGameState!.machineController, wildReel));
        if (tips)
        {
            // Level 2 reaches the limitLV of the greatest bet.
            UserProfile.Instance.lv = 2;
            this.After(0.3, () =>
            {
                Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
                Stage.Bus.Send(SlotControllerConstants.ShowComJkptWinPanelMsg,
                    new JackpotWinData { name = "Marguerite", coin = 27_000_000, machine = name });
            });
        }
        if (free) this.After(0.2, () => Stage.Bus.Send(SlotControllerConstants.OnEnterFreespin));
    }

    public static void FillWithWilds(MachineController machine, int reel)
    {
        // Takes the first symbol marked as wild; a machine without one makes this throw.
        var wild = machine.machineData.itemManager.elementInfos.First(symbol => symbol.Value.isWild).Key;
        foreach (var cell in machine.Reels[reel].Elements) cell.symbolValue = wild;
    }

    IEnumerator Spin(Take take)
    {
        var chance = new Chance(SlotServices.Current);
        yield return Wait.Seconds(0.1);
        var state = SlotController.Current!.machineGameState!;
        foreach (var spin in take.Spins)
        {
            // Each spin waits for the one before it, so the chance isn't set for a new spin while
            // the old one still runs.
            yield return Wait.Until(() => !state.spinning);
            chance.Begin(spin);
            // With auto set and three different spins, autoRun is false, false, true: the machine
            // goes on by itself only once the prepared spins are used up.
            state.autoRun = auto && spin == take.Spins[^1];
            state.DoSpin();
        }
    }
}
