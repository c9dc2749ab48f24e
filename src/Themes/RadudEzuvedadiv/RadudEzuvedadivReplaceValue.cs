namespace Themes.RadudEzuvedadiv;

/// <summary>In free spins every plain wild becomes one that multiplies.</summary>
public class RadudEzuvedadivReplaceValue(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    const int Wild = 1;

    protected override string? TableOf(MachineData machineData, int symbol) =>
        symbol == Wild && machineData.machineGameState.currentIsFreespin ? "IntRandomStack" : null;
}
