using System.Runtime.CompilerServices;

namespace Themes.Progress.RivarodIduzad;

/// <summary>
/// Jellyfish Drift: a reel that shows the end of a chain of wilds moves one place towards it. If the line then wins,
/// the small wilds on it may drift on to their dearer neighbours. Each stage is a grid of the spin.
/// </summary>
public sealed class RivarodIduzadMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public const int DisplayLength = 13, middleIndex = 6, LastReel = 2;

    /// <summary>The wilds from this one up to 5 can drift on, each one step further.</summary>
    const int FirstMoving = 3, LastMoving = 5;

    /// <summary>By reel: the first move, and the steps after it; a positive one goes down.</summary>
    public readonly List<int> FirstMoves = [], MovesList = [];

    /// <summary>By reel: the direction, then how many tries are shown; and the wilds that try.</summary>
    public readonly Dictionary<int, List<int>> MovesInfos = [], MoveSymbolsDict = [];

    /// <summary>The four swings of the last reel, when all three will move.</summary>
    public readonly List<int> offsets = [];

    public bool AllMove => FirstMoves.Count > 0 && !FirstMoves.Contains(0);

    public override IEnumerable<MachineFeature> Features =>
        [new("nudge", CustomFeature), new("drift", () => MovesList.Exists(move => move != 0)),
            new("high tide", () => AllMove)];

    public override bool CustomFeature() => FirstMoves.Exists(move => move != 0);

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        CheckMove();
    }

    /// <summary>The multipliers of several wilds add up.</summary>
    public override void ReCheckAward()
    {
        foreach (var line in awardResult.awardPayLineInfo)
        {
            if (line.wildNumer < 2) continue;
            var factors = line.awardSymbolValue.Select(Multiplier).Where(m => m >= 2).ToList();
            if (line.wildNumer == 2 && factors is [var a, var b]) ChangeAward(line, line.v * (a + b) / (a * b));
            else if (line.wildNumer == 3 && factors.Count(m => m >= 100) <= 2)
                ChangeAward(line, line.v * Math.Max(1, factors.Sum()));
        }
    }

    void CheckMove()
    {
        foreach (var list in (ReadOnlySpan<List<int>>)[offsets, awardProcess.moves, MovesList, FirstMoves])
            list.Clear();
        MoveSymbolsDict.Clear();
        MovesInfos.Clear();
        for (var reel = 0; reel <= LastReel; reel++) FirstMoves.Add(GetWildMoveDistance(reel));
        if (!CustomFeature()) return;
        if (AllMove) CheckAnticipationMoves();
        PushDisplay(FirstMoves);
        var row = resultData.GetMiddleLineSymbolValues();
        if (payTable.CreateAwardResult(itemManager, 0, row, machineSubConfig.wildAccumulation).v <= 0) return;
        for (var reel = 0; reel <= LastReel; reel++) MovesList.Add(CheckMoveContinue(reel, FirstMoves[reel] < 0));
        PushDisplay(MovesList);
    }

    int GetWildMoveDistance(int reel) => FirstWild(reel) is not (>= 0 and var row) ? 0
        : (IsWild(reel, row - 1), IsWild(reel, row + 1)) switch
        {
            (true, true) => Multiplier(At(reel, row)) < Multiplier(At(reel, row + 1)) ? 1 : -1,
            (false, true) => 1,
            (true, false) => -1,
            _ => 0,
        };

    // To the far end of the chain and back, twice.
    void CheckAnticipationMoves()
    {
        var wilds = Enumerable.Range(0, DisplayLength).Where(row => IsWild(LastReel, row)).ToList();
        var distance = (FirstMoves[LastReel] > 0 ? wilds[^1] : wilds[0]) - middleIndex;
        for (var i = 0; i < 4; i++)
        {
            offsets.Add(i % 2 == 0 ? distance : -distance);
            resultData.RandomStrips.ChangeOneReelResult(LastReel,
                MoveResultByDistance(resultData.GetReelSymbols(LastReel), offsets[^1]));
            awardProcess.PushDisplay(resultData.GetCurrentSymbols());
        }
    }

    int CheckMoveContinue(int reel, bool isUp)
    {
        if (FirstWild(reel) < 0) return 0;
        var (direction, kind, sum, metLow) = (isUp ? -1 : 1, At(reel, middleIndex), 0, false);
        MovesInfos[reel] = [direction];
        if (kind is < FirstMoving or > LastMoving) return 0;
        var met = MoveSymbolsDict[reel] = [];
        for (var left = kind - 2; left > 0 && IsWild(reel, middleIndex + sum); left--, sum += direction)
        {
            met.Add(At(reel, middleIndex + sum));
            metLow |= met[^1] < FirstMoving;
            if (!GetMoveSuccessStack(itemManager.getSymbolInfo(met[^1])!.name)) break;
        }
        MovesInfos[reel].Add(Math.Abs(sum) + (metLow ? 0 : 1));
        return sum;
    }

    bool GetMoveSuccessStack(string symbolName) =>
        machineConfig.extroInfos.GetRandomInt($"Int{symbolName.ToUpperInvariant()}Stack") > 0;

    void PushDisplay(List<int> moves)
    {
        resultData.RandomStrips.MoveResult(moves);
        awardProcess.PushDisplay(resultData.GetCurrentSymbols());
    }

    static List<int> MoveResultByDistance(List<int> result, int distance)
    {
        var cut = (distance % result.Count + result.Count) % result.Count;
        return [.. result[cut..], .. result[..cut]];
    }

    // The lowest of the three visible rows that holds one, or -1.
    int FirstWild(int reel)
    {
        for (var row = middleIndex - 1; row <= middleIndex + 1; row++)
            if (IsWild(reel, row)) return row;
        return -1;
    }

    int At(int reel, int row) => resultData.RandomStrips.GetResultValue(reel, row);
    bool IsWild(int reel, int row) => itemManager.elementInfos.GetValueOrDefault(At(reel, row)) is { isWild: true };
    int Multiplier(int symbol) => itemManager.elementInfos.GetValueOrDefault(symbol)?.Mutipler ?? 1;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RivarodIduzadMachineData>(DataSwitch.ClassPrefix);
}
