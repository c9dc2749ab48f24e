using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Glacier Sevens: the jackpot is one on a single line; on each of the others its symbols pay a fixed award.
/// </summary>
public class Vazudi777ZoruMachineData : MachineData
{
    readonly int jackpotLine;
    readonly List<object?> lineAward;

    bool _besideLine;

    public Vazudi777ZoruMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        var infos = machineConfig.extroInfos.GetSubInfos("JackpotOnline");
        jackpotLine = DictionaryUtil.GetIntValue(infos, 4, nameof(jackpotLine));
        lineAward = infos?.GetValueOrDefault(nameof(lineAward)) as List<object?> ?? [];
    }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Vazudi777ZoruMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("sevens beside the line", () => _besideLine)];

    public override void ReCheckAward()
    {
        var line = awardResult.GetJackpotWinAwardPayLine()?.LineIndex ?? jackpotLine;
        _besideLine = line != jackpotLine;
        if (_besideLine) KeepJackpotOnLine(jackpotLine, Utilities.CastValueFloat(lineAward.ElementAtOrDefault(line)));
    }
}
