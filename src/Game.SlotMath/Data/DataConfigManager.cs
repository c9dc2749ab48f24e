namespace Game.Slots.Data;

/// <summary>The game's machines, as the server lists them, and their order in the lobby.</summary>
public sealed class DataConfigManager
{
    public const string lasPlayedMachineConfigName = PlayContext.LastMachineKey;

    /// <summary>The machine that a deep link advertises.</summary>
    public string adtheme = "";

    public readonly List<string> mFavouriteMachineList = [];

    private List<MachineConfig>? _slotOrderMachineConfigs;

    internal DataConfigManager() { }

    public LineTableConfig lineTableConfig { get; private set; } = new((Dict?)null);

    /// <summary>All machines.</summary>
    public List<MachineConfig> slotMachineConfigs { get; private set; } = [];

    /// <summary>The lobby's machines in the order shown.</summary>
    public List<MachineConfig> slotOrderMachineConfigs { get; private set; } = [];

    private static SlotServices Services => SlotServices.Current;

    public static DataConfigManager GetInstance() => Services.Machines;

    /// <summary>At each sign-up: machines and line tables are made anew. An error leaves what was there.</summary>
    public void SetData(Action? callBack)
    {
        var parse = new MachineConfigParse(Services.Config);
        var lines = new LineTableConfig();
        slotMachineConfigs = parse.Machines;
        lineTableConfig = lines;
        _slotOrderMachineConfigs = parse.Ordered;
        ResetMachineConfigList();
        callBack?.Invoke();
    }

    /// <summary>The line tables alone, for machines played without a list of them.</summary>
    public void SetLineTables() => lineTableConfig = new LineTableConfig();

    public MachineConfig? GetSlotMachineConfigByName(string? slotsName) =>
        string.IsNullOrEmpty(slotsName) ? null : slotMachineConfigs.Find(m => m.name == slotsName);

    public MachineConfig? GetCurrentSlotMachineConfig() => GetSlotMachineConfigByName(LasPlayedMachineConfigName());
    public string LasPlayedMachineConfigName() => Services.Store.GetStringDecrypt(lasPlayedMachineConfigName);

    /// <summary>The winner club remembers its own machine.</summary>
    public void SetLasPlayedMachineConfigName(string machineName)
    {
        if (Services.WinnerClub is { IsWinnerClubMachine: true } club) club.SetLastMachineName(machineName);
        else Services.Store.SetStringEncrypt(lasPlayedMachineConfigName, machineName);
    }

    public int GetCurrentUnlockMachineCount() => slotMachineConfigs.Count(m => m.requiredLevel <= Services.Player.lv);
    public List<MachineConfig> GetNewUnlockMachineByLevel(int level) =>
        slotMachineConfigs.FindAll(m => m.requiredLevel == level);
    public bool CheckMachineInSlotInfo(string machineName) => GetSlotMachineConfigByName(machineName) != null;
    public bool IsFavouriteMachine(string machineName) => mFavouriteMachineList.Contains(machineName);

    /// <summary>Back to the configured order.</summary>
    public void ResetMachineConfigList()
    {
        if (_slotOrderMachineConfigs != null) slotOrderMachineConfigs = [.. _slotOrderMachineConfigs];
    }

    /// <summary>
    /// The machine played last comes first, then the advertised one, which is unlocked until the next sign-up.
    /// </summary>
    public List<MachineConfig>? GetMachineConfigListByLastPlayed()
    {
        if (_slotOrderMachineConfigs == null) return null;
        ResetMachineConfigList();
        var name = LasPlayedMachineConfigName();
        var last = name == "" ? null : slotOrderMachineConfigs.Find(m => m.name == name);
        if (last?.currentState == MachineState.NeedUnlock) last = null;
        if (last != null) slotOrderMachineConfigs.Remove(last);
        bool IsAdvertised(MachineConfig? m) => adtheme.Equals(m?.name, StringComparison.OrdinalIgnoreCase);
        if (adtheme != "" && !IsAdvertised(last) && slotOrderMachineConfigs.Find(IsAdvertised) is { } advertised)
        {
            advertised.requiredLevel = 0;
            slotOrderMachineConfigs.Remove(advertised);
            slotOrderMachineConfigs.Insert(0, advertised);
        }
        if (last != null) slotOrderMachineConfigs.Insert(0, last);
        return slotOrderMachineConfigs;
    }
}
