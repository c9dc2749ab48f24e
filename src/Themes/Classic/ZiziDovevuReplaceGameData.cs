/*
 * Gives symbols tagged StackGameData.IsStack the table name "IntFreespinStack", and null to the
 * others.
 */
using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>Each stack symbol becomes a banknote of its own draw.</summary>
public class ZiziDovevuReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    /// <summary>
    /// Runs when the module is initialized, so no other code has to call it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZiziDovevuReplaceGameData>(DataSwitch.ClassPrefix);

    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, StackGameData.IsStack) ? "IntFreespinStack" : null;
}
