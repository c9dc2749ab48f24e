namespace Themes.Cards;

/// <summary>A grid of the bonus. The first leads: the second only plays back what was drawn for it.</summary>
public sealed class RadizaVizorFreespinMachineController : RadizaVizorGridController
{
    public bool isGameB;

    // The group knows its grids by name.
    protected override void Created() => Node.Name = isGameB ? "GameBMachine" : RadizaVizorGameAMachineData.Set;

    public override void InitDataSwitch(MachineGameState machineGameState, string dataName)
    {
        if (isGameB) base.InitDataSwitch(machineGameState, dataName);
    }

    public override void CreateData()
    {
        if (!isGameB) base.CreateData();
    }

    public override bool CreateOneSpinMachineData() => isGameB || base.CreateOneSpinMachineData();

    public override void PlayStartSounds()
    {
        if (!isGameB) base.PlayStartSounds();
    }

    public override bool ShowWin() => !isGameB && base.ShowWin();

    public override void NormalSpinEnd()
    {
        if (!isGameB) base.NormalSpinEnd();
    }

    public override void CheckTriggerMachineStatusSettlement()
    {
        if (!isGameB) base.CheckTriggerMachineStatusSettlement();
    }
}
