using System.Runtime.InteropServices;

namespace Game.Slots.Data;

public partial class MachineData
{
    private readonly List<int> _line = [];
    private readonly List<int> _seen = [];
    private LinePlan _plan = null!;
    private ulong[] _cells = [];

    // How many cells show each symbol, the blank first.
    private int[] _shown = [];

    /// <summary>Lines and scatters, or counted symbols, as the line table says.</summary>
    public virtual void CreatNormal()
    {
        switch (lineTable.tableType)
        {
            case LineTable.TableType.Line:
                CreateLineWin();
                CreateScatterWin();
                break;
            case LineTable.TableType.CountSymbol:
                CreateCountSymbolAward();
                break;
        }
    }

    /// <summary>
    /// The symbols along a line of the current grid, left to right. The list is used again for the next line.
    /// </summary>
    public virtual List<int> GetResultByLine(PayLine payLine)
    {
        _line.Clear();
        var display = awardProcess.getCurrentDisplaySymbols() ?? [];
        if (!machineSubConfig.IsGridModle())
        {
            for (var r = 0; r < display.Count && r < payLine.GetSize(); r++)
                _line.Add(display[r][payLine.RowNumberAt(r)]);
            return _line;
        }
        for (var r = 0; r < machineSubConfig.GetXReelCount() && r < payLine.GetSize(); r++)
        {
            var before = 0;
            for (var x = 0; x < payLine.ColumnAt(r); x++) before += machineSubConfig.GetYReelCount(x);
            _line.Add(display[payLine.RowNumberAt(r) + before][0]);
        }
        return _line;
    }

    /// <summary>Every line is priced on its own and lists at most one award.</summary>
    public void CreateLineWin()
    {
        if (_plan.Lines is { } lines && awardProcess.getCurrentDisplaySymbols() is { } display && Look(display))
        {
            for (var i = 0; i < lines.Length; i++)
                if (_plan.Sieve.MayPay(_cells, lines[i]))
                    CreateOneLineWin(i, GetResultByLine(lineTable.Lines[i]), lineTable.Lines[i].GetSize(), payTable);
        }
        else
        {
            for (var i = 0; i < lineTable.TotalPayLineCount(); i++)
            {
                var payLine = lineTable.Lines[i];
                var result = GetResultByLine(payLine);
                CreateOneLineWin(i, result, payLine.GetSize(), payTable);
                CreateLineExtendWin(i, result, payLine.GetSize());
            }
        }
        CreateLineWinIndex();
    }

    /// <param name="lineNumber">Index of the pay line.</param>
    /// <param name="result">Its symbols as drawn.</param>
    /// <param name="size">How many animations the award gets.</param>
    /// <param name="paytable">The machine's own or another.</param>
    public void CreateOneLineWin(int lineNumber, List<int> result, int size, Paytable paytable)
    {
        if (paytable == payTable && !_plan.Sieve.MayPay(result)) return;
        _seen.Clear();
        foreach (var value in result)
            if (itemManager.elementInfos.TryGetValue(value, out var symbol))
                _seen.Add(symbol.ReplaceIndex >= 0 ? symbol.ReplaceIndex : value);
        var award = paytable.CreateAwardResult(itemManager, lineNumber, _seen, machineSubConfig.wildAccumulation,
            _pool);
        if (!award.isAwarded())
        {
            _pool.Return(award);
            return;
        }
        award.CreateDefaultAnimations(award.v < machineSubConfig.lineAnimationTag
            ? AnimationState.WinLowCoins : AnimationState.WinHighCoins, size);
        awardResult.InsertAward(award);
        award.awardSymbolValue.AddRange(result);
    }

    /// <summary>After each line: more that the machine pays along it.</summary>
    public virtual void CreateLineExtendWin(int lineNumber, List<int> result, int size) { }

    /// <summary>Finds the winning cells of the listed line awards.</summary>
    public virtual void CreateLineWinIndex()
    {
        foreach (var award in awardResult.awardPayLineInfo)
        {
            if (award.LineIndex < 0 || lineTable.GetPayLineAtIndex(award.LineIndex) is not { } payLine) continue;
            award.symbolIndexs.Clear();
            award.awardNumberCount = 0;
            for (var r = 0; r < payLine.GetSize() && r < award.awardPosition.Count; r++)
            {
                if (!award.awardPosition[r]) continue;
                award.symbolIndexs.Add(new SymbolIndex(payLine.ColumnAt(r), payLine.RowNumberAt(r)));
                awardResult.AddAwardElementIndexOfDisplay(payLine.ColumnAt(r), payLine.RowNumberAt(r));
                award.awardNumberCount++;
            }
        }
    }

    /// <summary>Coins, then jackpots, then everything that isn't coins.</summary>
    public virtual void CreateScatterWin()
    {
        CountShown();
        foreach (var rule in payTable.scatterPays) Add(rule);
        foreach (var rule in payTable.scaterJackpotPays) Add(rule);
        foreach (var rule in payTable.scatterGamePay) Add(rule);

        void Add(PaytableElement rule)
        {
            // Most grids don't show enough of a rule's symbols, wherever they stand.
            if (!Shows(rule)) return;
            var award = rule.CheckScatterAward(this);
            if (award.isAwarded()) awardResult.AddAwardPayLine(award, machineSubConfig.lineAnimationTag, this);
            else _pool.Return(award);
        }
    }

    /// <summary>
    /// On a grid: every lock symbol pays its own prize. Columns from the left, cells from the bottom.
    /// </summary>
    public virtual void CreateCountSymbolAward()
    {
        var display = awardProcess.getCurrentDisplaySymbols() ?? [];
        for (int x = 0, before = 0; x < machineSubConfig.GetXReelCount(); before += machineSubConfig.GetYReelCount(x++))
            for (var s = machineSubConfig.GetYReelCount(x) - 1; s >= 0; s--)
                if (itemManager.elementInfos.TryGetValue(display[s + before][0], out var symbol) && symbol.isLock)
                    awardResult.AddAwardPayLine(symbol.getFloatValue(ItemManager.TB, 0), symbol.name, x, s);
    }

    private void CountShown()
    {
        Array.Clear(_shown);
        foreach (var strip in resultData.RandomStrips.reelStrips ?? [])
            foreach (var value in CollectionsMarshal.AsSpan(strip.results))
                if ((uint)(value + 1) < (uint)_shown.Length) _shown[value + 1]++;
    }

    private bool Shows(PaytableElement rule)
    {
        var cells = 0;
        foreach (var symbol in rule.symbolList)
        {
            if ((uint)(symbol + 1) >= (uint)_shown.Length) return true;
            cells += _shown[symbol + 1];
        }
        return cells >= rule.LeastCount;
    }

    // False when a machine shows a grid of another shape.
    private bool Look(List<List<int>> display)
    {
        var lenths = machineSubConfig.GetLenths();
        if (display.Count != lenths.Count) return false;
        var sieve = _plan.Sieve;
        var at = 0;
        for (var r = 0; r < lenths.Count; r++)
        {
            var column = CollectionsMarshal.AsSpan(display[r]);
            if (column.Length != lenths[r]) return false;
            foreach (var value in column) _cells[at++] = sieve.Fits(value);
        }
        return true;
    }
}
