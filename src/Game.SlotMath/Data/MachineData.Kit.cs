namespace Game.Slots.Data;

// Rules that many machines share. None runs by itself: a machine's own steps call them.
public partial class MachineData
{
    /// <summary>The bet is at most so many steps below the highest that the player's level allows.</summary>
    public bool BetQualifies(int steps = 10) =>
        machineGameState.currentBetNumber >= BetConfig.GetInstance().MaxSubBetForCurrentLevel(steps);

    /// <summary>A table of numbers without which the machine can't pay as meant: its absence is reported.</summary>
    public RandomStrip<int>? NeedTable(string name)
    {
        var table = machineConfig.extroInfos.GetRandomStripInt(name);
        if (table == null) SlotServices.Current.Report($"{machineConfig.name}: no table {name}");
        return table;
    }

    /// <summary>An award of the bonus game in whole coins, as it would be credited.</summary>
    public long BonusCoins(double award) =>
        (long)Math.Round(award * BonusBet / (machineSubConfig.bonusWithCoins ? 1 : machineSubConfig.coins));

    /// <summary>Free spins that are won after the spin was evaluated, as by a pick.</summary>
    public void GrantFreespins(int count)
    {
        if (count <= 0) return;
        var state = machineGameState;
        awardProcess.wfst = count;
        state.exitFreespin = false;
        if (!state.currentIsFreespin) state.lastReuslt = awardProcess.getCurrentDisplaySymbols() ?? [];
        state.AddToLastTwoFreespin(count);
    }

    /// <summary>A small machine on another data set of the file, with a bet of 1 and without jackpots.</summary>
    protected DataSwitch CreateInnerMachine(string dataName) => new(machineConfig, dataName,
        new JackpotRoom(machineConfig.name))
    {
        machineGameState = new MachineSpinState { currentBetNumber = 1, slotMachineConfig = machineConfig },
    };

    /// <summary>In <see cref="ReCheckAward"/>: gives an award another value, and the total the difference.</summary>
    public void ChangeAward(AwardPayLine award, double value)
    {
        awardResult.v += value - award.v;
        award.v = value;
    }

    /// <summary>
    /// In <see cref="ReCheckAward"/>: a line of wilds alone pays times the product of their multipliers.
    /// </summary>
    /// <param name="unmarked">What a wild without a "Mutipler" counts.</param>
    public void MultiplyAllWildLines(int unmarked = 1)
    {
        foreach (var line in awardResult.awardPayLineInfo)
        {
            if (!line.allIsWild || line.LineIndex < 0) continue;
            var product = 1;
            foreach (var value in line.awardSymbolValue)
                product *= itemManager.elementInfos.GetValueOrDefault(value)?.getIntValue(ItemManager.MUTIPLER,
                    unmarked) ?? 1;
            if (product < 2) continue;
            ChangeAward(line, line.v * product);
            line.n = FormattableString.Invariant($"{line.n}_{product}");
        }
    }

    /// <summary>
    /// In <see cref="ReCheckAward"/>: the first jackpot, if it lies on another line, pays so many credits instead.
    /// </summary>
    public void KeepJackpotOnLine(int lineIndex, double elsewhere)
    {
        if (awardResult.GetJackpotWinAwardPayLine() is not { } line || line.LineIndex == lineIndex) return;
        (line.awardType, line.jackpotIndex) = (AwardPayLine.AwardType.Coins, -1);
        ChangeAward(line, elsewhere);
    }
}
