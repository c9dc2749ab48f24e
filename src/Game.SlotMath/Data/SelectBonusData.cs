/*
 * Turns the choice between free spins and respins into changes to the machine. OnSelect passes
 * index 0 to SelectFreespin, which grants the configured number of spins, and index 1 to
 * SelectRespin, which sets up the award process and the game state. Simulate takes the same path
 * with a picked index before the base class goes on.
 */
namespace Game.Slots.Data;

public class SelectBonusAward : GameAward;

/// <summary>The player chooses between free spins and respins.</summary>
public class SelectBonusData : GameData
{
    public SelectBonusAward selectBonusAward = new();
    public readonly int selectCount;

    public SelectBonusData(string name, Dict? gameInfos) : base(name, gameInfos) =>
        selectCount = DictionaryUtil.GetIntValue(gameInfos, 0, "SelectCount");

    public override GameAward GetGameAward() => selectBonusAward;
    public override void SetGameAward(string awardInfo) => selectBonusAward = Read<SelectBonusAward>(awardInfo);

    /// <param name="selectIndex">0 for free spins, 1 for respins.</param>
    public virtual void OnSelect(MachineData machineData, int selectIndex)
    {
        // An index other than 0 or 1 changes nothing.
        if (selectIndex == 0) SelectFreespin(machineData);
        else if (selectIndex == 1) SelectRespin(machineData);
    }

    public override void Simulate(MachineData machineData, ISimulation scene)
    {
        OnSelect(machineData, scene.Pick(2));
        base.Simulate(machineData, scene);
    }

    public void SelectFreespin(MachineData machineData) =>
        machineData.GrantFreespins(machineData.machineSubConfig.getIntValue("FreespinTimes", 0));

    public void SelectRespin(MachineData machineData)
    {
        var (process, state) = (machineData.awardProcess, machineData.machineGameState);
        process.fh = 0;
        process.fm = machineData.machineSubConfig.getStringValue("respinModle", "");
        // Respins set isFreerun too, so code that reads it, such as StackGameData's choice of
        // table, treats them like free spins.
        process.trs = state.currentIsRespin = state.isFreerun = true;
    }
}
