namespace Game.Slots.Data;

/// <summary>A reel with a feature symbol moves so that the better of its two neighbours takes its place.</summary>
public class MoveDownorUpMachineData(MachineConfig machineConfig, string dataName)
    : MoveMachineData(machineConfig, dataName)
{
    public override void CheckMove()
    {
        var moves = awardProcess.moves;
        foreach (var (reel, rows) in GetPositionByTag(IsFeature)) moves.Add(rows.Count == 0 ? 0 : Step(reel, rows[0]));
        if (moves.TrueForAll(static move => move == 0)) moves.Clear();
    }

    int Step(int reel, int row)
    {
        var (before, after) = (At(reel, row - 1), At(reel, row + 1));
        var stays = (before?.Mutipler ?? 0) >= (after?.Mutipler ?? 0)
            && (after?.isWild != true || before?.isWild == true);
        return stays ? -1 : 1;
    }

    // Beyond the window there is no symbol.
    ItemManager.ItemInfo? At(int reel, int row) =>
        itemManager.elementInfos.GetValueOrDefault(resultData.RandomStrips.GetResultValue(reel, row));
}
