namespace Game.Slots.Data;

/// <summary>After the draw some reels move on by a step: the spin shows both grids and pays the second.</summary>
public class MoveMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    public const string IsFeature = "IsFeature";

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        awardProcess.moves.Clear();
        CheckMove();
        if (awardProcess.moves.Count == 0) return;
        resultData.RandomStrips.MoveResult(awardProcess.moves);
        awardProcess.PushDisplay(resultData.GetCurrentSymbols());
    }

    /// <summary>Writes a step for every reel into the moves, or none at all.</summary>
    public virtual void CheckMove() { }
}
