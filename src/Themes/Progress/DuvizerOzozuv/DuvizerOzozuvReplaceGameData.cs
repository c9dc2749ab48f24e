namespace Themes.Progress.DuvizerOzozuv;

/// <summary>Which wild and which diamond a place of the strips shows is drawn from tables.</summary>
public sealed class DuvizerOzozuvReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsWildStack") ? "IntWildStack"
        : machineData.itemManager.HasTag(symbol, "IsBonusStack") ? "IntBonusStack" : null;
}
