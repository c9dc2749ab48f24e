/*
 * Once the base has prepared the raw result, replaces the cash symbol on the random strips with
 * symbols from the table that GetStackName names.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>Outside respins a cash symbol stays only where it has something to collect.</summary>
public sealed class RiruzuzizOradReplaceGameData(string name, Dict? gameInfos) : LinkPostGame(name, gameInfos)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RiruzuzizOradReplaceGameData>(DataSwitch.ClassPrefix);

    public override void ChangeValueOnCreateRaw(MachineData machineData)
    {
        base.ChangeValueOnCreateRaw(machineData);
        // Triggered respins, or a single symbol tagged IsLock, are enough to leave the cash
        // symbols as they are.
        if (machineData.awardProcess.trs || machineData.GetSymbolNumberByTag(ItemManager.IsLock) > 0) return;
        var cash = machineData.itemManager.getOneSpecialValue(RiruzuzizOradMachineData.IsCash);
        machineData.resultData.RandomStrips.ChangeAtoB(cash, machineData.NeedTable(GetStackName(machineData)));
    }
}
