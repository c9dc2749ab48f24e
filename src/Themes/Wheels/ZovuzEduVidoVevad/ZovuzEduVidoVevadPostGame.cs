/*
 * Picks prepared stopping places for a spin that carries a count of jackpot symbols, and leaves
 * other spins as they are.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>Stops the respin's reels at one of the "PayResults" of its count of jackpot symbols.</summary>
public class ZovuzEduVidoVevadPostGame(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZovuzEduVidoVevadPostGame>(DataSwitch.ClassPrefix);

    public override void SetMiddlePosition(MachineData machineData)
    {
        if (machineData is not ZovuzEduVidoVevadMachineData { jackpotSymbol: > 0 and var count }) return;
        // Groups are parted by semicolons and the places in a group by commas: "1,2,3;4,5,6"
        // offers two groups, each equally likely. Empty groups are dropped, so a closing semicolon
        // does no harm.
        var groups = DictionaryUtil.GetStringValue(gameInfos, "", "PayResults", $"{count}")
            .Split(';', StringSplitOptions.RemoveEmptyEntries);
        var services = SlotServices.Current;
        // Without a group the lack is reported and the positions stay unchanged.
        if (groups.Length == 0) services.Report($"{machineData.machineConfig.name}: no PayResults for {count}");
        else machineData.middlePositions =
            Utilities.CommaSeparateToListInt(groups[services.Random.Next(groups.Length)]);
    }
}
