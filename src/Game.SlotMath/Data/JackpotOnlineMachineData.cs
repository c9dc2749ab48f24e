namespace Game.Slots.Data;

/// <summary>Its jackpot is won on one line only; on the others the same symbols pay a fixed amount.</summary>
public class JackpotOnlineMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public readonly int jackpotLine = machineConfig.extroInfos.GetIntValue("JackpotOnline", "jackpotLine");
    public readonly float lineAward = DictionaryUtil.GetFloatValue(machineConfig.extroInfos.infos, 1, "JackpotOnline",
        "lineAward");

    public override void ReCheckAward() => KeepJackpotOnLine(jackpotLine, lineAward);
}
