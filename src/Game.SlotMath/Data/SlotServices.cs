namespace Game.Slots.Data;

/// <summary>
/// What the slot mathematics asks of the rest of the game, and the managers that belong to it. Under a stage the
/// session owns them; without one, a thread has its own, so that machines can be played by the million with nothing
/// around them. What is missing answers "none".
/// </summary>
public class SlotServices
{
    [ThreadStatic] private static SlotServices? _used;
    [ThreadStatic] private static SlotServices? _alone;

    private Random? _random;
    private BetConfig? _bets;
    private JackpotData? _jackpots;
    private DataConfigManager? _machines;
    private UltraBetManager? _ultraBet;

    public static SlotServices Current =>
        _used ?? (Stage.Exists ? Stage.Current.Service(Make) : _alone ??= new SlotServices());

    // Whoever plays with services of its own has none of the game around it, whatever ran on this thread before.
    internal static bool InGame => _used == null && Stage.Exists;

    /// <summary>Connects the mathematics with the game that runs on a stage.</summary>
    public static Func<SlotServices> Make { get; set; } = static () => new SlotServices();

    /// <summary>Chance itself. Give a seeded source to repeat a run.</summary>
    public Random Random
    {
        get => _random ??= InGame ? Stage.Current.Random : new SlotRandom();
        set => _random = value;
    }

    /// <summary>The merged configuration of the server.</summary>
    public virtual Dict Config { get; set; } = [];

    public Dict? GroupConfig => DictionaryUtil.GetDictionaryValue(Config, "GroupConfig");

    public SlotPlayer Player { get; set; } = new();
    public ISlotStore Store { get; set; } = new SlotStore();
    public IConditions Conditions { get; set; } = new ConfiguredConditions();
    public IWinnerClub? WinnerClub { get; set; }
    public IMachineLobby? Lobby { get; set; }
    public IMedalTasks? Medals { get; set; }
    public ILeagueScores? Leagues { get; set; }
    public ITournamentPoints? Tournaments { get; set; }
    public IQuestTasks? Quests { get; set; }

    /// <summary>The machine that runs; "" outside machines.</summary>
    public virtual string RunningMachine { get; set; } = "";

    /// <summary>The machine that conditions read; null outside machines.</summary>
    public virtual DataSwitch? OpenMachine { get; set; }

    /// <summary>
    /// For tests: so many draws are thrown away before each paid spin's own, on a chance of their own. A sound machine
    /// plays the same whatever the number.
    /// </summary>
    public int ThrownAway { get; set; }

    /// <summary>For tests: before and after each spin's draws.</summary>
    public Action? Drawing { get; set; }

    /// <summary>
    /// For tests: from here on each spin's draws have a chance of their own, and so has what lies between them. Then
    /// they come out the same, however much chance the scene uses.
    /// </summary>
    public ulong? Seed { get; set; }

    internal bool IsThrowingAway => ThrownAway > 0 && _random == SpareRandom;
    internal Random SpareRandom => field ??= new SlotRandom(0);

    internal void OnDraw()
    {
        Drawing?.Invoke();
        if (Seed is { } last) Random = new SlotRandom((Seed = last + 1).Value);
    }

    /// <summary>The values of all <see cref="MachineMode"/>s.</summary>
    internal int[] Modes { get; } = new int[MachineMode.Most];

    /// <summary>The stored records that the open machine has read, by key.</summary>
    internal Dictionary<string, Progress> Progress { get; } = [];

    /// <summary>The developer's test panel: the next spin's record in place of a drawn one, or null.</summary>
    public Func<AwardProcess?>? TestRecord { get; set; }

    // Made anew at each sign-up, since it reads its ladders from the configuration.
    public BetConfig Bets
    {
        get
        {
            if (_bets != null) return _bets;
            if (InGame) Session.Current.AddReset(() => _bets = null);
            return _bets = new BetConfig();
        }
    }

    public JackpotData Jackpots => _jackpots ??= new JackpotData();
    public DataConfigManager Machines => _machines ??= new DataConfigManager();
    public UltraBetManager UltraBet => _ultraBet ??= new UltraBetManager();

    /// <summary>
    /// Before a machine's data is made: nothing of the machine before is left, and progress is read anew.
    /// </summary>
    public void EnterMachine(string name)
    {
        RunningMachine = name;
        Array.Clear(Modes);
        Progress.Clear();
    }

    /// <summary>
    /// For play with a copy of the running machine. It reads what this game has, and leaves nothing behind.
    /// </summary>
    internal SlotServices Aside(Twin twin)
    {
        var aside = new SlotServices
        {
            Config = Config, Store = new StoreAside(Store), RunningMachine = RunningMachine, WinnerClub = WinnerClub,
            Medals = Medals,
            Player = new SlotPlayer { lv = Player.lv, uid = Player.uid, currentBetNumber = Player.currentBetNumber },
        };
        (aside._machines, aside._bets, aside._jackpots) = (Machines, Bets, Jackpots);
        Modes.CopyTo(aside.Modes, 0);
        twin.Put(this, aside);
        foreach (var (key, progress) in Progress) aside.Progress[key] = twin.Of(progress);
        aside.Seed = Seed;
        // The game's own chance goes on as if nobody had asked.
        var chance = twin.Of(Random);
        aside.Random = chance as SlotRandom ?? new SlotRandom((ulong)chance.NextInt64());
        return aside;
    }

    /// <summary>Makes these the thread's services until the answer is disposed.</summary>
    public IDisposable Use()
    {
        var before = _used;
        _used = this;
        return new Ending(() => _used = before);
    }

    /// <summary>The player's segment, by which configurations differ.</summary>
    public virtual int Segment => InGame ? LaunchInfoManager.Instant.segementId : 0;

    /// <summary>The settings' key of machine files.</summary>
    public virtual string MachineKey { get; set; } = "";

    /// <summary>The bytes of a file of the resource folder; null when it is missing.</summary>
    public virtual byte[]? ReadResource(string path) => null;

    /// <summary>The running machine holds nothing that was won at the present bet.</summary>
    public virtual bool MayChangeBet => true;

    /// <summary>The running machine takes the player's bet.</summary>
    public virtual void SetMainMachineBet() { }

    /// <summary>Runs it now, or as soon as <see cref="MayChangeBet"/> holds.</summary>
    public virtual void WhenBetMayChange(Action step) => step();

    /// <summary>The running machine has changed its progress between two draws.</summary>
    public virtual void OnProgressSaved() { }

    public virtual long NowMilliseconds => InGame ? TimeUtils.CurrentTimeMilliSeconds() : 0;

    /// <summary>A failure that the game survives.</summary>
    public virtual void Report(string message)
    {
        if (InGame) CloudReport.LogCodeException(message);
        else if (!Problems.Contains(message)) Problems.Add(message);
    }

    public virtual void Warn(string message) { }

    /// <summary>What was reported while no stage ran.</summary>
    public List<string> Problems { get; } = [];

    private sealed class StoreAside(ISlotStore store) : ISlotStore
    {
        public bool Forgets => true;
        public string GetStringDecrypt(string key) => store.GetStringDecrypt(key);
        public long GetLong(string key) => store.GetLong(key);
        public void SetStringEncrypt(string key, string value) { }
        public void SetLong(string key, long value) { }
        public void DeleteKey(string key) { }
    }

    private sealed class Ending(Action end) : IDisposable
    {
        public void Dispose() => end();
    }
}
