/*
 * Names the table from which a placeholder is drawn: the collector tag is tested first and wins if
 * a symbol has both, and a symbol with neither tag gets null.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>Its placeholders become balls and collectors.</summary>
public sealed class VozoDereVadaReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VozoDereVadaReplaceGameData>(DataSwitch.ClassPrefix);

    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsCollectStack") ? "IntCollectStack"
        : machineData.itemManager.HasTag(symbol, "IsScoreStack") ? "IntJackPotRandomStack"
        : null;
}
