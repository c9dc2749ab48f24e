/*
 * Makes the machine data and bonus game classes known to TypeUtil as soon as the module loads.
 * DataSwitch can then create the class that a machine file names under "DataModle".
 */
using System.Runtime.CompilerServices;

namespace Game.Slots.Data;

/// <summary>The classes of this folder, by the names that machine files give them.</summary>
static class CommonGames
{
    /// <summary>
    /// The runtime calls this by itself, once, before other code of the module runs. DataSwitch
    /// plays a class it can't create as plain MachineData, so a missing line here would change a
    /// machine's rules.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        // DataSwitch puts the same constant before a file's class name, as in
        // "Libs.Slots.Data.LinkMachineData"; this differs from the C# namespace.
        const string prefix = DataSwitch.ClassPrefix;
        TypeUtil.Register<LockMachineData>(prefix);
        TypeUtil.Register<ReelLockMachineData>(prefix);
        TypeUtil.Register<LockUntilLoseMachineData>(prefix);
        TypeUtil.Register<SymbolLockMachineData>(prefix);
        TypeUtil.Register<LinkMachineData>(prefix);
        TypeUtil.Register<LinkPostGame>(prefix);
        TypeUtil.Register<RespinMachineData>(prefix);
        TypeUtil.Register<MoveMachineData>(prefix);
        TypeUtil.Register<MoveDownorUpMachineData>(prefix);
        TypeUtil.Register<RedScreenMachineData>(prefix);
        TypeUtil.Register<RedScreenPostGame>(prefix);
        TypeUtil.Register<JackpotOnlineMachineData>(prefix);
        TypeUtil.Register<CommonBingoMachineData>(prefix);
        TypeUtil.Register<ReplaceGameData>(prefix);
        TypeUtil.Register<PlaceholderGameData>(prefix);
        TypeUtil.Register<ReplaceJackpotData>(prefix);
        TypeUtil.Register<StackGameData>(prefix);
        TypeUtil.Register<SelectBonusData>(prefix);
        TypeUtil.Register<WheelBonusData>(prefix);
        TypeUtil.Register<JackpotBonusData>(prefix);
    }
}
