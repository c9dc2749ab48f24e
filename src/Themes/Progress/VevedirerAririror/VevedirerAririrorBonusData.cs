namespace Themes.Progress.VevedirerAririror;

/// <summary>
/// The map, one for all bets. A full meter reaches the next node: most turn a wheel, whose buffs improve the free spins
/// of the big node that ends their stretch. The wheel pays by the average bet since the node before, the free spins by
/// that of their stretch.
/// </summary>
public sealed class VevedirerAririrorBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public const string Key = "VevedirerAririrorBonusData",
        RefreshVevedirerAririrorBonusMsg = "RefreshVevedirerAririrorBonusMsg";

    static readonly int[] bigNodes = [3, 7, 12, 18];

    public readonly int NodeCount = DictionaryUtil.GetIntValue(gameInfos, 120, "NodeCount"),
        MaxNode = DictionaryUtil.GetIntValue(gameInfos, 18, "MaxNode");

    readonly int MaxMinus = DictionaryUtil.GetIntValue(gameInfos, 2, "MaxMinus"),
        BaseFreespin = DictionaryUtil.GetIntValue(gameInfos, 10, "BaseFreespin"),
        AddFreespin = DictionaryUtil.GetIntValue(gameInfos, 5, "AddFreespin");
    readonly long MiniBet = DictionaryUtil.GetLongValue(gameInfos, 5000L, "MiniBet");
    readonly double BoxIncrease = DictionaryUtil.GetDoubleValue(gameInfos, 0.15, "BoxIncrease");

    public VevedirerAririrorBonusGameAward Award { get; private set; } = new();
    internal Kept<Data> Record { get; set; } = null!;

    Data data => Record.Value;
    long UsualBet => BetConfig.GetInstance().MaxSubBetForCurrentLevel(MaxMinus);

    public int Count => data.totalCount;
    public int GetDataNode() => data.node;
    public bool AddBox() => data.AddBox;
    public long MiniUnlockBet() => Math.Max(MiniBet, UsualBet);
    public long GetBetCoins() => data.Get() is > 0 and var bet ? bet : UsualBet;

    /// <summary>
    /// The average bet since the last big node: that of the next free spins. Before the first spin, that of this one.
    /// </summary>
    public long StretchBet => data.stretch.Get() is > 0 and var bet ? bet
        : Math.Max(UsualBet, SlotServices.Current.Player.currentBetNumber);

    public override GameAward GetGameAward() => Award;
    public override void SetGameAward(string awardInfo) => Award = Read<VevedirerAririrorBonusGameAward>(awardInfo);
    public RandomStrip<int>? GetWheel(MachineData machineData) => machineData.NeedTable($"IntNode{data.node}Stack");

    public static IReadOnlyList<int> GetBigNodes() => bigNodes;

    /// <summary>Which stretch of the map a node belongs to, from 0.</summary>
    public static int Segment(int node) => Math.Min(bigNodes.Count(big => big < node), bigNodes.Length - 1);

    /// <summary>Nodes passed in its stretch.</summary>
    public static int GetBuffCount(int node) => node - bigNodes.ElementAtOrDefault(Segment(node) - 1);

    /// <summary>The buffs that the node's stretch has, each held or not.</summary>
    public List<bool> GetBuffList(int node) =>
        [.. new[] { data.AddFreespin, data.BoxIncrease, data.AddOneReel1, data.AddOneReel2, data.AddBox }
            .Take(Segment(node) + 2)];

    /// <summary>In coins.</summary>
    public double BaseBoxValue(int node) => BoxFactor(node) * StretchBet;

    /// <summary>Counts a paid spin; true when it fills the meter.</summary>
    public bool Trigger(int newCount, long currentBet)
    {
        ResetNodeNotSave();
        data.stretch.AtLeast(data);
        data.Add(currentBet);
        data.stretch.Add(currentBet);
        data.totalCount = Math.Min(NodeCount, data.totalCount + newCount);
        data.needRefresh = data.totalCount == NodeCount;
        if (data.needRefresh) data.Reach(++data.node);
        return data.needRefresh;
    }

    /// <summary>The reached node has paid: the meter begins anew.</summary>
    public void ResetNode()
    {
        if (!data.needRefresh) return;
        ResetNodeNotSave();
        Record.Save();
    }

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.v, Award.vs, Award.i, Award.sfs) = ("BonusGame", 0, 0, -1, bigNodes.Contains(data.node));
        if (Award.sfs || GetWheel(machineData) is not { } wheel) return;
        Award.vs = data.node == data.hit ? wheel.SetResult(1, 0)[0] : wheel.GetAndCreateOne();
        (Award.i, Award.v) = (wheel.resultStartAtReel, Math.Max(1, Award.vs));
        data.SetBuffer(Award.vs);
    }

    public void CreatFreespin(VevedirerAririrorMachineData machineData)
    {
        if (!Award.sfs) return;
        var reels = machineData.freespinType = 3 + (data.AddOneReel1 ? 1 : 0) + (data.AddOneReel2 ? 1 : 0);
        machineData.awardProcess.wfst = BaseFreespin + (data.AddFreespin ? AddFreespin : 0);
        machineData.awardProcess.fm = $"SFS{reels}MachineReelData";
        machineData.boxValue = BoxFactor(data.node) * (data.BoxIncrease ? 1 + BoxIncrease : 1)
            * machineData.machineSubConfig.coins;
    }

    // In bets.
    double BoxFactor(int node) => DictionaryUtil.GetDoubleValue(gameInfos, 1, "BoxFactor", $"{node}");

    void ResetNodeNotSave()
    {
        if (!data.needRefresh) return;
        if (bigNodes.Contains(data.node)) data.BeginSegment();
        if (data.node >= MaxNode) data.node = 0;
        (data.totalCount, data.needRefresh) = (0, false);
        data.Take();
    }

    /// <summary>As it is stored.</summary>
    public sealed class Data : AverageBet
    {
        public int totalCount, node;

        /// <summary>The bets since the last big node; those of the record itself are since the last node.</summary>
        public AverageBet stretch = new();

        public bool needRefresh, AddFreespin, BoxIncrease, AddOneReel1, AddOneReel2, AddBox;

        /// <summary>The node of this stretch whose wheel stops on its first wedge; 0 for none.</summary>
        public int hit;

        // Drawn with the spin that reaches a big node, so that the scene draws nothing.
        int _nextHit;

        public void SetBuffer(int code)
        {
            AddFreespin |= code == -1;
            BoxIncrease |= code == -2;
            AddOneReel1 |= code == -3;
            AddOneReel2 |= code == -4;
            AddBox |= code == -5;
        }

        internal void Reach(int reached) => _nextHit = GetLenth(reached);

        internal void BeginSegment()
        {
            AddFreespin = BoxIncrease = AddOneReel1 = AddOneReel2 = AddBox = false;
            stretch.Take();
            hit = _nextHit > 0 ? _nextHit : GetLenth(node);
        }

        // Any wheel of the stretch after a big node.
        static int GetLenth(int node) => Array.IndexOf(bigNodes, node) is not (>= 0 and var big) ? 0
            : SlotServices.Current.Random.Next(node % bigNodes[^1] + 1, bigNodes[(big + 1) % bigNodes.Length]);
    }
}
