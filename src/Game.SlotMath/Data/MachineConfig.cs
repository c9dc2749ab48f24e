using System.Collections;

namespace Game.Slots.Data;

/// <summary>How a machine's lobby card stands.</summary>
public enum MachineState
{
    Ready = 0, NeedUnlock = 1, NeedDownload = 2, Downloading = 3,

    /// <summary>It needs a newer app.</summary>
    Update = 4,

    /// <summary>The new machine, while its offer is live.</summary>
    EarlyAccess = 5,
}

/// <summary>One slot machine: its lobby entry, and its configuration file once that is parsed.</summary>
public class MachineConfig : IData
{
    public const string RATE_ALERT_NAME = "RateName";
    public const string SlotMachineMiddle_Key = "SlotMachineMiddle";

    public readonly Dictionary<string, ItemManager> symbloMaps = [];
    public readonly Dictionary<string, ResultData> resultDatas = [];
    public readonly Dictionary<string, SmartEffectGroup> smartGroups = [];
    public readonly Dictionary<string, Paytable> paytables = [];
    public readonly Dictionary<string, MachineSubConfig> machineSubConfigs = [];

    internal readonly Dictionary<string, LinePlan> LinePlans = [];

    private string? _rateShowName;
    private LineTableConfig? _ownLines;

    public string name = "SlotMachineConfig";

    /// <summary>The configuration file's name.</summary>
    public string dataName = "";

    public string Tag = "";
    public bool LuckyFlag;
    public bool TwistEnable;
    public string LoadScene = "SlotMachine";
    public bool IsNewMachine;
    public string MiniVersion = "";
    public int requiredLevel;

    /// <summary>The machine's bet ladder.</summary>
    public string betConfig = "";

    public int SlotIndex { get; set; }

    /// <summary>The configuration file has been parsed.</summary>
    public bool IsDataInit { get; private set; }

    public Dict? PlistDict { get; private set; }
    public Dict? machinesDatas { get; private set; }
    public ExtroInfos extroInfos { get; private set; } = null!;
    public RtpLevel rtpLevel { get; private set; } = null!;

    public string RateShowName
    {
        get => _rateShowName ?? name;
        set => _rateShowName = value;
    }

    public string nameToLower => name.ToLowerInvariant();
    public bool HasJackPot => JackpotData.Instance.HasJackPot(name);
    public bool ShowLobbyTitle => JackpotData.Instance.ShowLobbyTitle(name);
    public bool IsLayoutMiddleMachine => LoadScene == SlotMachineMiddle_Key;

    /// <summary>The first that applies. For a new machine neither level nor download counts.</summary>
    public MachineState currentState
    {
        get
        {
            var lobby = SlotServices.Current.Lobby;
            if (IsNewMachine) return lobby is { IsHaveNewMachineOffer: true }
                ? MachineState.EarlyAccess : MachineState.Ready;
            if (IsSlotMachineLockedForLevelRestricted()) return MachineState.NeedUnlock;
            if (IsOverVersion()) return MachineState.Update;
            if (lobby == null) return MachineState.Ready;
            return lobby.IsLoading(nameToLower) ? MachineState.Downloading : lobby.IsCustomCaching(nameToLower)
                ? MachineState.Ready : MachineState.NeedDownload;
        }
    }

    /// <summary>A favourite machine is never locked.</summary>
    public bool IsSlotMachineLockedForLevelRestricted() =>
        SlotServices.Current.Player.lv < requiredLevel
            && !(SlotServices.Current.Lobby?.CheckMachineIsInFavourite(name) ?? false);

    public bool IsOverVersion() => SlotServices.Current.Lobby?.IsOverVersion(MiniVersion) ?? false;

    /// <summary>Reads the machine's file from the resource folder.</summary>
    public void ParseDict()
    {
        if (!IsDataInit) ParseDict(SlotServices.Current.ReadResource(MachineFile.PathOf(dataName)));
    }

    /// <summary>
    /// Parses a configuration file, once. After an error, which names machine, place and value, it can be parsed again.
    /// </summary>
    /// <exception cref="MachineFileException">The file can't be used.</exception>
    public void ParseDict(byte[]? bytes)
    {
        if (IsDataInit) return;
        if (bytes == null || bytes.Length == 0) throw new MachineFileException(name, dataName + " is Empty");
        MachineFileException.In(name, () => Parse(MachineFileException.In("file", () => MachineFile.Open(bytes))));
    }

    /// <summary>The same from an open tree.</summary>
    public void ParseDict(Dict root)
    {
        if (!IsDataInit) MachineFileException.In(name, () => Parse(root));
    }

    /// <summary>Gives back the memory of the parsed file; it is read again when the machine is next entered.</summary>
    public void Release()
    {
        IDictionary[] sections = [symbloMaps, resultDatas, smartGroups, paytables, machineSubConfigs, LinePlans];
        foreach (var section in sections) section.Clear();
        (IsDataInit, PlistDict, machinesDatas, _ownLines) = (false, null, null, null);
    }

    public ItemManager? GetSymbolMap(string name) => symbloMaps.GetValueOrDefault(name);

    /// <summary>One of the machine's file, else one that all machines share.</summary>
    public LineTable GetLineTable(string name) =>
        _ownLines?.lineTables.GetValueOrDefault(name)
            ?? SlotServices.Current.Machines.lineTableConfig.GetLineTable(name);

    public ResultData? GetResultData(string name) => resultDatas.GetValueOrDefault(name);

    /// <summary>What a selection made elsewhere means in another result data set, with that set's symbols.</summary>
    public SelectedResult GetDataComb(SelectedResult selected, string dataName)
    {
        var data = resultDatas[dataName];
        var own = data.resultRawData.GetSelectedResult(selected.rName);
        if (own.randomStripCombination == null) own = data.resultRawData.GetSelectedResult(selected.stripName);
        if (own.randomStripCombination == null) own = data.resultRawData.GetSelectedResult(data.defaultReelStrips);
        own.itemManager = GetSymbolMap(dataName);
        return own;
    }

    /// <summary>As the machine starts.</summary>
    public void SetBet() => BetConfig.GetInstance().SetMachineBet(betConfig);

    // Wrapped content may be wrapped twice.
    private void Parse(Dict root)
    {
        var segment = SlotServices.Current.Segment;
        PlistDict = MachineFileException.In("Segments",
            () => DictionaryUtil.MergeData(DictionaryUtil.MergeData(root, segment), segment));
        Read("SymbolMaps", symbloMaps, s => new ItemManager(s as Dict));
        Read("ResultDatas", resultDatas, s => new ResultData(s as Dict));
        Read("SmartGroups", smartGroups, s => new SmartEffectGroup(s as List<object?>));
        Read("Paytables", paytables, s => new Paytable(s as List<object?>));
        Read("ReelManagerConfigs", machineSubConfigs, s => new MachineSubConfig(s as Dict));
        _ownLines = new LineTableConfig(DictionaryUtil.GetDictionaryValue(PlistDict, LineTableConfig.LINE_TABLES_KEY));
        machinesDatas = DictionaryUtil.GetDictionaryValue(PlistDict, "MachinesDatas");
        extroInfos = MachineFileException.In(ExtroInfos.EXTRA_INFOS,
            () => new ExtroInfos(DictionaryUtil.GetDictionaryValue(PlistDict, ExtroInfos.EXTRA_INFOS)));
        rtpLevel = MachineFileException.In("RtpLevel",
            () => new RtpLevel(DictionaryUtil.GetDictionaryValue(PlistDict, "RtpLevel")));
        RateShowName = DictionaryUtil.GetStringValue(PlistDict, name, RATE_ALERT_NAME);
        betConfig = DictionaryUtil.GetStringValue(PlistDict, "", "BetConfig");
        foreach (var (name, data) in machinesDatas ?? [])
            if (data is Dict { Count: > 0 } set) MachineFileException.In($"MachinesDatas/{name}", () => Check(set));
        LinePlans.Clear();
        IsDataInit = true;
    }

    private void Read<T>(string section, Dictionary<string, T> members, Func<object?, T> make)
    {
        members.Clear();
        foreach (var (name, value) in DictionaryUtil.GetDictionaryValue(PlistDict, section)
            ?? throw new MachineFileException(section, "the section is missing"))
            members[name] = MachineFileException.In($"{section}/{name}", () => make(value));
    }

    // A data set that names what isn't there could not be played: better to hear of it now than in the middle of a
    // game.
    private void Check(Dict set)
    {
        Named(set, MachineData.SYMBOL_MAP, symbloMaps);
        Named(set, MachineData.PAY_TABLE, paytables);
        var strips = Named(set, MachineData.RESULT_DATA, resultDatas).RandomStrips.Count;
        var reels = Named(set, MachineData.REEL_MANAGER_CONFIG, machineSubConfigs).reelNumber;
        if (strips > reels) throw new MachineFileException(MachineData.RESULT_DATA,
            FormattableString.Invariant($"{strips} strips are too many for {reels} reels"));
        GetLineTable(DictionaryUtil.GetStringValue(set, "", MachineData.LINE_TABLE));
    }

    /// <summary>The member of a section that a data set names.</summary>
    internal static T Named<T>(Dict set, string key, Dictionary<string, T> members) =>
        DictionaryUtil.GetStringValue(set, "", key) is var name && members.TryGetValue(name, out var member)
            ? member : throw new MachineFileException(key, $"there is no \"{name}\"");
}
