namespace Themes.Cards;

/// <summary>A grid of the bonus. The first leads: the second only plays back what was drawn for it.</summary>
public sealed class RadizaVizorFreespinMachineController : MachineController
{
    public bool isGameB;

    /// <summary>What the nine cells show before their first spin.</summary>
    public List<int> display = [1, 1, 1, 1, 0, 1, 1, 1, 1];

    // The group knows its grids by name.
    protected override void Created() => Node.Name = isGameB ? "GameBMachine" : RadizaVizorGameAMachineData.Set;

    public override void InitDataSwitch(MachineGameState machineGameState, string dataName)
    {
        if (isGameB) base.InitDataSwitch(machineGameState, dataName);
    }

    public override void OnChangeToEnable(Action? DisableCallBackAction)
    {
        base.OnChangeToEnable(DisableCallBackAction);
        ChangeSymbols(display.ConvertAll(List<int> (symbol) => [symbol]));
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
