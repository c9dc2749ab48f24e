namespace Game.Slots.Data;

/// <summary>
/// Holds the data set in play, a complete model of its own: the normal game, free spins, respins. Every switch makes a
/// new one, of the class that the machine file names.
/// </summary>
public sealed class DataSwitch
{
    public const string NormalMachineData = "NormalMachineData";

    /// <summary>Before the class names that machine files give.</summary>
    public const string ClassPrefix = "Libs.Slots.Data.";

    public readonly string defaultDataName = NormalMachineData;
    public readonly MachineConfig machineConfig;
    public string currentDataName = "";

    /// <summary>The data set that was in play when a respin feature began.</summary>
    public string beforeRespin = "";

    public MachineData machineData = null!;

    private MachineSpinState? _machineGameState;

    /// <param name="machineConfig">A parsed machine.</param>
    /// <param name="dataName">"" for the normal game.</param>
    /// <param name="room">Without it, the jackpots of the machine.</param>
    public DataSwitch(MachineConfig machineConfig, string dataName = "", JackpotRoom? room = null)
    {
        this.machineConfig = machineConfig;
        jackpotRoom = room ?? JackpotData.Instance.GetJackpotRoomByMachineName(machineConfig.name);
        dataName = dataName == "" ? defaultDataName : dataName;
        if (SwitchData(dataName, false) == "")
            throw new MachineFileException(machineConfig.name, $"MachinesDatas has no {dataName}");
    }

    public JackpotRoom jackpotRoom { get; }

    /// <summary>Set right after construction.</summary>
    public MachineSpinState machineGameState
    {
        get => _machineGameState!;
        set
        {
            _machineGameState = value;
            Connect();
        }
    }

    public string GetCurrentDataName() => currentDataName;

    /// <summary>Answers the name, or "" when nothing changed: the name is empty, unknown or in play.</summary>
    /// <param name="dataName">A member of "MachinesDatas".</param>
    /// <param name="neadSave">The new data set takes the spin's state over.</param>
    public string SwitchData(string dataName, bool neadSave)
    {
        if (string.IsNullOrEmpty(dataName) || dataName == currentDataName) return "";
        if (DictionaryUtil.GetDictionaryValue(machineConfig.machinesDatas, dataName) is not { Count: > 0 } section)
            return "";
        var next = Create(DictionaryUtil.GetStringValue(section, nameof(MachineData), "DataModle"), dataName);
        next.dataSwitch = this;
        if (neadSave) next.OnDataChange(machineData);
        currentDataName = dataName;
        machineData = next;
        jackpotRoom.Init(next.payTable);
        Connect();
        return dataName;
    }

    public string SwitchNormalData() => SwitchData(NormalMachineData, false);
    public string SwitchNormalData(string machineData) => SwitchData(machineData, false);

    /// <summary>To the data set that the won free spins name.</summary>
    public string SwitchFreespinData() => SwitchData(machineData.awardProcess.fm, true);

    public string SwitchRespin()
    {
        beforeRespin = currentDataName;
        return SwitchData(machineData.awardProcess.fm, true);
    }

    public string SwitchOnRespinEnd(bool needSave) => SwitchData(beforeRespin, needSave);

    private void Connect()
    {
        if (_machineGameState == null) return;
        _machineGameState.Layout = machineData.machineSubConfig;
        jackpotRoom.OnBetChanged(_machineGameState.currentBetNumber, machineData.machineSubConfig.coins);
    }

    // A machine whose class is missing still plays, by the plain rules; that is reported, since it may pay otherwise
    // than meant.
    private MachineData Create(string className, string dataName)
    {
        if (className is not ("" or nameof(MachineData)))
        {
            try
            {
                return TypeUtil.GetInstanceByName<MachineData>(ClassPrefix + className, [machineConfig, dataName]);
            }
            catch (Exception e)
            {
                SlotServices.Current.Report(
                    $"{machineConfig.name}: MachinesDatas/{dataName}/DataModle {className}: {e.Message}");
            }
        }
        return new MachineData(machineConfig, dataName);
    }
}
