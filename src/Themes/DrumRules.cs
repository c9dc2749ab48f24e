namespace Themes;

/// <summary>Rules that several machines of drums share. Row 2 is the middle one.</summary>
static class DrumRules
{
    public const int Middle = 2;

    /// <summary>The other half of a tall symbol.</summary>
    const int Half = -2;

    /// <summary>The symbol in a cell; none outside the window.</summary>
    public static ItemManager.ItemInfo? At(this MachineData data, int reel, int row)
    {
        var column = data.awardProcess.getCurrentDisplaySymbols()![reel];
        return row >= 0 && row < column.Count ? data.itemManager.elementInfos.GetValueOrDefault(column[row]) : null;
    }

    public static bool IsWild(this MachineData data, int reel, int row) => data.At(reel, row)?.isWild == true;

    public static bool Has(this MachineData data, int reel, int row, string tag) =>
        data.At(reel, row)?.getBoolValue(tag, false) == true;

    /// <summary>Gives each reel its move; when none has one, the list stays empty.</summary>
    public static void Move(this MachineData data, Func<int, int> moveOf)
    {
        var moves = data.awardProcess.moves;
        for (var reel = 0; reel < data.awardProcess.getCurrentDisplaySymbols()!.Count; reel++) moves.Add(moveOf(reel));
        if (moves.TrueForAll(static move => move == 0)) moves.Clear();
    }

    /// <summary>Shifts the windows by the moves and shows the grid that comes of it.</summary>
    public static void ApplyMoves(this MachineData data)
    {
        if (data.awardProcess.moves.Count == 0) return;
        data.resultData.RandomStrips.MoveResult(data.awardProcess.moves);
        data.awardProcess.PushDisplay(data.resultData.GetCurrentSymbols());
    }

    /// <summary>The feature's phase where only <c>trs</c> says that respins go on.</summary>
    public static int RespinPhase(this MachineData data) =>
        data.machineGameState.currentIsRespin ? data.awardProcess.trs ? 1 : 2 : data.awardProcess.trs ? 0 : -1;

    /// <summary>A jackpot off the ninth line is the second one.</summary>
    public static void KeepTopJackpotOnNinthLine(this MachineData data)
    {
        if (data.awardResult.GetJackpotWinAwardPayLine() is not { LineIndex: not 8 } line) return;
        line.jackpotIndex = 1;
        data.ChangeAward(line, data.GetJackpotAwardWithCoins(1));
    }

    /// <summary>Only the best award pays. Scattered symbols multiply theirs where they lie in the middle row.</summary>
    /// <param name="fullRow">What three or more of them pay instead when all lie there.</param>
    public static void KeepBestAward(this MachineData data, Func<MachineData, AwardPayLine, double> fullRow)
    {
        var awards = data.awardResult.awardPayLineInfo;
        if (awards.Count == 0) return;
        var best = awards[0];
        foreach (var award in awards)
        {
            if (award.LineIndex >= 0) PointAtWilds(data, award.symbolIndexs);
            else if (award.IsFullRow()) award.v = fullRow(data, award);
            else
                foreach (var (reel, row) in award.symbolIndexs)
                    if (row == Middle) award.v *= data.At(reel, row)?.Mutipler ?? 1;
            if (award.v > best.v) best = award;
        }
        awards.Clear();
        awards.Add(best);
        data.awardResult.v = best.v;
    }

    public static bool IsFullRow(this AwardPayLine award) =>
        award.symbolIndexs.Count > 2 && award.symbolIndexs.TrueForAll(static cell => cell.sInR == Middle);

    /// <summary>Takes an award out of the spin's win.</summary>
    public static void Drop(this MachineData data, AwardPayLine award)
    {
        data.awardResult.v -= award.v;
        data.awardResult.awardPayLineInfo.Remove(award);
    }

    static void PointAtWilds(MachineData data, List<SymbolIndex> cells)
    {
        var grid = data.awardProcess.getCurrentDisplaySymbols()!;
        for (var i = 0; i < cells.Count; i++)
        {
            var (reel, row) = cells[i];
            if (grid[reel][row] != Half) continue;
            cells[i] = new(reel, data.IsWild(reel, row + 1) ? row + 1 : data.IsWild(reel, row - 1) ? row - 1 : row);
        }
    }
}
