namespace Game.Slots.Data;

// Whether a win is played or worked out, the server is told the same of it.
public partial class MachineData
{
    /// <summary>The jackpots of this spin that promotions count as such.</summary>
    public virtual List<int> SpinJackpots => awardResult.GetJackpotWin();

    /// <summary>What they pay, with the multiplier of the spin.</summary>
    public long SpinJackpotCoins => (long)(awardProcess.m * (double)awardResult.GetJackpotAwardPayLine()
        .Sum(line => GetJackpotAwardCoins_test(line.jackpotIndex)
            - (KeepsPool(line) ? dataSwitch.jackpotRoom.GetServerAddPoolCoins(line.jackpotIndex) : 0)));

    // Not every machine leaves it out below the jackpot's bet.
    bool KeepsPool(AwardPayLine line) => dataSwitch.jackpotRoom.KeepsPool(line.jackpotIndex)
        && line.v < GetJackpotAwardWithCoins(line.jackpotIndex);

    /// <summary>Of the spin that was drawn last.</summary>
    public Dict ReportSpin()
    {
        var state = machineGameState;
        var report = new Dict
        {
            ["bet"] = state.currentBetNumber, ["freeRun"] = state.isFreerun,
            ["isBigwin"] = state.isBigwin, ["isMegawin"] = state.isMegawin, ["isColossalWin"] = state.isColossalWin,
            ["isUltimateWin"] = state.isUltimateWin,
            ["isRespin"] = state.currentIsRespin, ["isFreespin"] = state.currentIsFreespin,
            ["collectSymbol"] = GetCollectSymbol(),
            ["triggerBonus"] = state.triggerBonus, ["triggerFreeSpin"] = state.triggerFreeSpin,
            ["triggerReSpin"] = state.triggerReSpin, ["bonusType"] = state.bonusType, ["moreBonuses"] = MoreBonuses,
        };
        if (SpinJackpots is not { Count: > 0 } jackpots) return report;
        report["JackpotID"] = jackpots;
        report["jackpotCoins"] = SpinJackpotCoins;
        if (awardResult.GetJackpotAwardPayLine().Where(KeepsPool).Select(static line => line.jackpotIndex).ToList()
            is { Count: > 0 } kept) report["KeptPools"] = kept;
        return report;
    }

    /// <summary>Of coins that were won apart from a spin.</summary>
    /// <param name="jackpots">That are in them, perhaps with -1 for none: their pools start anew.</param>
    public Dict ReportCredit(long coins, IEnumerable<int> jackpots)
    {
        var tier = machineGameState.TierOf(coins);
        var report = new Dict
        {
            ["bet"] = machineGameState.currentBetNumber, ["isBigwin"] = tier >= 1, ["isMegawin"] = tier >= 2,
            ["isFreespin"] = CreditsJoinFreeSpins,
        };
        if (jackpots.Where(static level => level >= 0).ToList() is not [_, ..] won) return report;
        report["JackpotID"] = won.Distinct().ToList();
        report["jackpotCoins"] = won.Sum(level =>
            dataSwitch.jackpotRoom.GetPoolCoins_WithoutCoins(level, (int)machineSubConfig.coins, BonusBet));
        return report;
    }
}
