/*
 * Names the table for a placeholder symbol: symbols tagged IsPickgame get IntPickTimesStack, all
 * others null.
 */
namespace Themes.Locks.RivoZuvizad;

public sealed class RivoZuvizadReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsPickgame") ? "IntPickTimesStack" : null;
}
