namespace Themes.Cards;

/// <summary>
/// The first coop. It draws the second one's result with its own, so that one spin carries both wins.
/// </summary>
public sealed class RadizaVizorGameAMachineData(MachineConfig machineConfig, string dataName)
    : RadizaVizorFreespinMachineData(machineConfig, dataName)
{
    public const string Set = "GameAMachine";

    public RadizaVizorFreespinMachineData BMachineData { get; private set; } = null!;

    public override IEnumerable<MachineFeature> Features =>
        [new("multiplied card", () => (Multiplied ?? BMachineData.Multiplied) != null)];

    public override void OnDataChange(MachineData old) =>
        BMachineData = (RadizaVizorFreespinMachineData)CreateInnerMachine("GameBMachine").machineData;

    public override void AfterCreateData()
    {
        var (own, other) = (machineGameState, BMachineData.machineGameState);
        (other.currentBetNumber, other.isFreerun) = (own.currentBetNumber, true);
        BMachineData.CreateData222();
        own.onceSpinWinCoins += other.onceSpinWinCoins;
        own.AddFreeTimes(b03SymbolIndex.Count + BMachineData.b03SymbolIndex.Count);
    }
}
