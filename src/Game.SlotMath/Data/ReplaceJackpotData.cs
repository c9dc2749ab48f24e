namespace Game.Slots.Data;

/// <summary>Each stack symbol becomes a jackpot symbol, by another table in respins.</summary>
public class ReplaceJackpotData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    public virtual string GetStackName(MachineData machineData) =>
        machineData.awardProcess.trs ? "IntRespinJackPotStack" : "IntJackPotRandomStack";

    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, StackGameData.IsStack) ? GetStackName(machineData) : null;
}
