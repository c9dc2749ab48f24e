/*
 * Plays paid spins through the game's own data classes and sums them up in a MachineReport. Play
 * calls PlayOne for each paid spin, which repeats Spin until no free spin or respin is left. Spin
 * creates the data, books the wins and then switches the data set for the next run. State and the
 * switch carry over from run to run, so the runs must follow one another in order.
 */
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>Plays a machine as the game does, without anything to look at: paid spins with the free spins and respins that they win.</summary>
public sealed class MachineSimulator
{
    /// <summary>
    /// The most runs that one paid spin may take, itself included.
    /// </summary>
    private const int Endless = 100_000;

    private readonly DataSwitch _switch;
    /// <summary>
    /// Expected line wins in bets, by data set name. LineReturn goes through whole mixes of
    /// symbols, so its result is kept; that holds only while a set's strips and pays stay
    /// unchanged.
    /// </summary>
    private readonly Dictionary<string, double> _expected = [];

    /// <param name="machine">A parsed machine. Its strips are drawn on: one simulator at a time.</param>
    /// <param name="bet">In coins.</param>
    public MachineSimulator(MachineConfig machine, long bet = 1000)
    {
        State = new MachineSpinState { currentBetNumber = bet, slotMachineConfig = machine };
        _switch = new DataSwitch(machine) { machineGameState = State };
    }

    public MachineSpinState State { get; }
    public MachineData Data => _switch.machineData;

    /// <summary>Plays so many paid spins to their end.</summary>
    public MachineReport Play(long spins)
    {
        var report = new MachineReport();
        while (spins-- > 0) PlayOne(report);
        return report;
    }

    private void PlayOne(MachineReport report)
    {
        double won = 0, luck = 0;
        // Taken before the loop, since a feature may switch Data to another set: the win tiers go
        // by the layout that the paid spin began with.
        var layout = Data.machineSubConfig;
        var runs = 0;
        for (; runs == 0 || State.leftFreespinTime > 0 || Data.awardProcess.trs; runs++)
        {
            if (runs == Endless) throw new InvalidOperationException($"{_switch.machineConfig.name}: a spin won more than {Endless} free runs, its features don't end");
            Spin(report, ref won, ref luck);
        }
        report.Add(won, luck, layout);
        if (runs > 1)
        {
            report.Features++;
            report.FeatureWon += won;
        }
        else if (won < 1)
        {
            // Spins that won nothing count too, so LowReturn averages over them as well.
            report.Low++;
            report.LowWon += won;
        }
    }

    private void Spin(MachineReport report, ref double won, ref double luck)
    {
        // Reads the awardProcess that the previous run left, so it has to come before CreateData.
        State.ResetOnSpinStart(Data.awardProcess.trs);
        Data.CreateData();
        var process = Data.awardProcess;
        if (State.isFreerun) report.FreeRuns++;
        won += State.onceSpinWinCoins / State.currentBetNumber;
        luck += LineLuck();
        if (process.wb)
        {
            report.Bonuses++;
            won += Data.hasBonus ? Data.GetBonusGameWin() / State.currentBetNumber : 0;
        }
        foreach (var award in Data.awardResult.awardPayLineInfo)
            if (award.jackpotIndex >= 0) report.Jackpots[award.jackpotIndex] = report.Jackpots.GetValueOrDefault(award.jackpotIndex) + 1;
        if (process.fh == 0)
        {
            report.Respins++;
            _switch.SwitchRespin();
        }
        else if (process.fh == 2)
        {
            _switch.SwitchOnRespinEnd(false);
        }
        if (State.triggerFreeSpin)
        {
            report.FreeSpins++;
            _switch.SwitchFreespinData();
        }
        else if (State.exitFreespin)
        {
            State.currentIsFreespin = State.exitFreespin = false;
            _switch.SwitchNormalData();
        }
    }

    // The expected value stands only where the grid is drawn afresh and priced in the plain way.
    private double LineLuck()
    {
        // The types must match exactly, so a class derived from either one gives no luck.
        if (Data.lockPosition.Count > 0 || Data.GetType() != typeof(MachineData) && Data.GetType() != typeof(LockMachineData) || Data.lineTable.TotalPayLineCount() == 0) return 0;
        if (!_expected.TryGetValue(_switch.currentDataName, out var expected)) _expected[_switch.currentDataName] = expected = LineReturn.Of(Data);
        var won = 0d;
        foreach (var award in Data.awardResult.awardPayLineInfo)
            if (award.LineIndex >= 0 && award.jackpotIndex < 0) won += award.v;
        // Jackpots are left out here as they are in LineReturn, so both sides measure the same
        // wins. With 10 coins and 0.6 expected, lines that pay 20 give 2 - 0.6 = 1.4, and a spin
        // without a line win gives -0.6.
        return won / Data.machineSubConfig.coins - expected;
    }
}
