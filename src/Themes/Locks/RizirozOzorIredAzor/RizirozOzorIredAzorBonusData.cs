namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>Choice 0 takes basic free spins, choice 1 gambles the meter for super ones.</summary>
public sealed class RizirozOzorIredAzorBonusData(string name, Dict? gameInfos) : SelectBonusData(name, gameInfos)
{
    /// <summary>Of the last choice: 0 basic, 1 super.</summary>
    public int fType { get; private set; }

    public override void OnSelect(MachineData machineData, int selectIndex)
    {
        if (selectIndex is not (0 or 1)) return;
        var rules = (RizirozOzorIredAzorMachineData)machineData;
        FreespinReelType.FreespinReelValue = fType = selectIndex == 1 ? rules.CheckFreeSpinType() : 0;
        rules.GrantFreespins(DictionaryUtil.GetIntValue(gameInfos, 7, "FreespinTimes"));
        rules.AddSuperFreespinData(fType);
    }
}
