namespace Game.Slots.Data;

/// <summary>
/// Makes the result of every spin on one data set: draws the grid, prices it, and draws again while the server's
/// instruction rejects the outcome. The base of all machines' own classes, which change the spin by overriding its
/// steps; the order in which <see cref="CreateData"/> and <see cref="CreateAwardData"/> call them is what they rely on.
/// Steps between the draw and <see cref="SaveData"/> may run hundreds of times for one spin: what they change for later
/// spins belongs into a record of <see cref="Keep"/> or <see cref="KeepByBet"/>.
/// </summary>
public partial class MachineData
{
    public const string SMART_GROUP = "SmartGroup";
    public const string LINE_TABLE = "LineTable";
    public const string RESULT_DATA = "ResultData";
    public const string SYMBOL_MAP = "SymbolMap";
    public const string PAY_TABLE = "PayTable";
    public const string REEL_MANAGER_CONFIG = "ReelManagerConfig";
    public const string BONUS_GAME_DATA = "bgame";
    public const string POST_GAME_DATA = "pgame";

    private readonly AwardPool _pool = new();
    private Dict machineInfoNames = [];
    private bool needRecreatResult = true;
    private bool limit;
    private bool fromOther;

    public readonly MachineConfig machineConfig;
    public AwardProcess awardProcess = new();
    public AwardResult awardResult;

    /// <summary>The result before, once <see cref="SaveLastAwardResult"/> has put it aside.</summary>
    public AwardResult? lastAwardResult;

    /// <summary>For the next draw alone: a stop for each reel, below 0 for a draw by weight.</summary>
    public List<int>? middlePositions;

    public DataSwitch dataSwitch = null!;
    public readonly GameData? bonusGameData;
    public readonly GameData? postGameData;

    /// <summary>The cells held on this spin: the very map of the award record, not a copy.</summary>
    public Dictionary<string, List<int>> lockPosition = [];

    /// <summary>The values of the held cells: the award record's own map too.</summary>
    public Dictionary<string, Dictionary<string, int>> currrentValues = [];

    /// <summary>This draw won free spins.</summary>
    public bool hitFreespin;

    /// <summary>What the spin's report says under the machine's name.</summary>
    protected internal readonly Dictionary<string, object?> mOneSpinMachineData = [];

    /// <summary>Measures for the machine's medal task, by sub-task.</summary>
    protected internal readonly Dictionary<string, object?> mMedalTaskData = [];

    public MachineData(MachineConfig machineConfig, string dataName)
    {
        awardResult = new AwardResult(_pool);
        this.machineConfig = machineConfig;
        bonusGameData = CreateGameData("bg", machineConfig.extroInfos.GetSubInfos("BonusGame"));
        postGameData = CreateGameData("pg", machineConfig.extroInfos.GetSubInfos("PostGame"));
        ChangeData(dataName);
    }

    public ItemManager itemManager { get; private set; } = null!;
    public LineTable lineTable { get; private set; } = null!;
    public Paytable payTable { get; private set; } = null!;
    public ResultData resultData { get; private set; } = null!;
    public SmartEffectGroup smartSoundGroup { get; private set; } = null!;
    public MachineSubConfig machineSubConfig { get; private set; } = null!;

    /// <summary>The spin before triggered the respin feature.</summary>
    public bool isFirstExeFeatrue { get; private set; }

    public MachineSpinState machineGameState => dataSwitch.machineGameState;
    public bool hasBonus => bonusGameData != null;
    public bool hasPost => postGameData != null;

    /// <summary>False while a machine that pays at a feature's end is on its way there.</summary>
    public bool cash => !machineSubConfig.cashOnQuit || awardProcess.RespinsEnd;

    /// <summary>Takes another data set's tables over and forgets held cells.</summary>
    public void ChangeData(string dataName)
    {
        machineInfoNames = DictionaryUtil.GetDictionaryValue(machineConfig.machinesDatas, dataName) ?? [];
        MachineFileException.In($"{machineConfig.name}/MachinesDatas/{dataName}", () =>
        {
            itemManager = MachineConfig.Named(machineInfoNames, SYMBOL_MAP, machineConfig.symbloMaps);
            resultData = MachineConfig.Named(machineInfoNames, RESULT_DATA, machineConfig.resultDatas);
            payTable = MachineConfig.Named(machineInfoNames, PAY_TABLE, machineConfig.paytables);
            lineTable = machineConfig.GetLineTable(DictionaryUtil.GetStringValue(machineInfoNames, "", LINE_TABLE));
            smartSoundGroup = machineConfig.smartGroups.GetValueOrDefault(
                DictionaryUtil.GetStringValue(machineInfoNames, "", SMART_GROUP)) ?? new SmartEffectGroup();
            machineSubConfig = MachineConfig.Named(machineInfoNames, REEL_MANAGER_CONFIG,
                machineConfig.machineSubConfigs);
        });
        _plan = LinePlan.Of(this, dataName);
        _cells = new ulong[machineSubConfig.symbolNumber];
        _shown = new int[_plan.Sieve.Size];
        ClearData();
    }

    /// <summary>Null when the machine has no such game or its class can't be made; the latter is reported.</summary>
    public GameData? CreateGameData(string name, Dict? gameInfo)
    {
        if (gameInfo == null) return null;
        var className = DictionaryUtil.GetStringValue(gameInfo, "", "Class");
        try
        {
            return TypeUtil.GetInstanceByName<GameData>(DataSwitch.ClassPrefix + className,
                [name, DictionaryUtil.GetDictionaryValue(gameInfo, "Data")]);
        }
        catch (Exception e)
        {
            SlotServices.Current.Report(
                $"{machineConfig.name}: {ExtroInfos.EXTRA_INFOS}/{name}/Class {className}: {e.Message}");
            return null;
        }
    }

    /// <summary>An award that may be used again when its draw is rejected.</summary>
    public AwardPayLine NewAward(int lineIndex) => _pool.Take(lineIndex);

    private void ClearData()
    {
        lockPosition.Clear();
        currrentValues.Clear();
        ClearHeld();
    }

    private void ClearHeld()
    {
        awardProcess.ntl.Clear();
        awardProcess.nwl.Clear();
        awardProcess.ntlv.Clear();
    }

    // The steps that have nothing to do here, in the order of their slots.

    /// <summary>Before a spin, on machines whose controller has a step before it.</summary>
    public virtual void DealPreSpin() { }

    public virtual string GetExtraTestData() => "";

    /// <summary>Once for each spin, when the outcome is accepted.</summary>
    public virtual void SaveData() { }

    /// <summary>After an outcome was rejected and its traces removed.</summary>
    public virtual void ClearOnRecrate() { }

    /// <summary>At the end of every accepted evaluation, before the machine's state counts the spin.</summary>
    public virtual void ChangeStateInfo() { }

    /// <summary>The last step of an evaluation.</summary>
    public virtual void CreateDataEnd() { }

    /// <summary>In place of the evaluation while <see cref="cash"/> is false.</summary>
    public virtual void StepProcess() { }

    /// <summary>After the won free spins were added.</summary>
    public virtual void AfterCreateData() { }

    public virtual void CreateDataOnlyBefore() { }
    public virtual void CreateDataOnlyEnd() { }

    /// <summary>Decides whether a respin follows.</summary>
    public virtual void CheckRespin() { }

    /// <summary>After lines and scatters: adds or changes awards, still in credits.</summary>
    public virtual void ReCheckAward() { }

    /// <summary>At the start of a spin, after the held cells were taken over.</summary>
    public virtual void DealResultData() { }

    public AwardProcess? ForCustomTest() => null;
}
