namespace Themes.Cards;

/// <summary>Placeholders become wilds, and the balls of the kind of spin that is played.</summary>
public sealed class RazurEderoReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsBingo") ? ((RazurEderoMachineData)machineData).GetIntBingoStack(false)
        : machineData.itemManager.HasTag(symbol, "IsWildStack") ? "IntWildStack" : null;
}
