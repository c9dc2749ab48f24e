/*
 * Names the table "IntBonusTimesStack" for symbols tagged "IsStack", and gives null for the
 * others.
 */
namespace Themes.Locks.ZadiDoderoviRorediz;

public sealed class ZadiDoderoviRoredizReplaceGameData(string name, Dict? gameInfos)
    : PlaceholderGameData(name, gameInfos)
{
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsStack") ? "IntBonusTimesStack" : null;
}
