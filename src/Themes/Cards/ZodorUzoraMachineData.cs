using System.Runtime.CompilerServices;

namespace Themes.Cards;

/// <summary>
/// Starcaller Bingo: one numbered card for all bets. The first ball of a paid spin marks it; a line pays the card's
/// bonus times the average bet on the card, and every third one opens the pick of a jackpot, at the average bet on all
/// three cards. Cells are numbered down the columns.
/// </summary>
public sealed class ZodorUzoraMachineData : MachineData
{
    public const string StoreKey = nameof(ZodorUzoraBonusData), IsBall = "IsBingoStack", BallTable = "IntBingoStack";
    public const int BingosForBonus = 3;

    /// <summary>A ball's symbol is its number and this.</summary>
    const int FirstBall = 8, Side = 5;

    readonly Kept<Data> data;
    long _cardBet, _pickBet;

    public ZodorUzoraMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        data = Keep<Data>(StoreKey);
        GetData().pick.AtLeast(GetData());
        if (GetData().bingoCardMaps.Count == Side * Side) return;
        CreateCardMaps();
        data.Save();
    }

    /// <summary>The ball that this spin has called; none in free spins.</summary>
    public ReelSymbol? Called { get; private set; }

    /// <summary>The bonus of the card that was played in this spin, with what a booster has added.</summary>
    public double PlayedCardBonus { get; private set; }

    public bool IsBingo => Called != null && GetData().isBingoWin;
    public bool IsBooster => Called != null && GetData().isBingoBooster;

    public override int MoreBonuses => IsBingo ? 1 : 0;

    public long BingoWin => (long)(PlayedCardBonus * _cardBet);

    /// <summary>That of the last pick.</summary>
    public override long BonusBet => _pickBet;

    public ZodorUzoraBonusData BonusData => (ZodorUzoraBonusData)bonusGameData!;

    public override IEnumerable<MachineFeature> Features =>
        [new("bingo", () => IsBingo), new("booster", () => IsBooster)];

    public static int NumberOf(ItemManager.ItemInfo? symbol) => symbol?.getIntValue("BingoNumber", 0) ?? 0;

    public Data GetData() => data.Value;

    /// <summary>The average bet on this card; 0 before its first spin.</summary>
    public long GetBetCoins() => GetData().Get();

    public override void ReCheckAward()
    {
        Called = null;
        if (machineGameState.currentIsFreespin) return;
        GetData().Add(machineGameState.currentBetNumber);
        GetData().pick.Add(machineGameState.currentBetNumber);
        if (this.Tagged(IsBall) is not [var ball, ..]) return;
        Called = ball;
        AddValue(NumberOf(ball.Info));
    }

    // Only bingos win the bonus.
    public override void CheckWinBonus() { }

    public override void SimulateSpinEnd(ISimulation scene)
    {
        if (IsBingo) scene.Credit(BingoWin, "bingo");
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "CollectSymbol", subType: IsBall } ? this.Tagged(IsBall).Count : base.Measured(task);

    void AddValue(int number)
    {
        var record = GetData();
        record.bingoBoosterMaps.Clear();
        record.isInBingoCard = Mark(number);
        record.isBingoBooster = Draw("IntBingoBooster1Stack") == -1;
        if (record.isBingoBooster) Boost(record);
        PlayedCardBonus = record.cardBonus;
        record.isBingoWin = BonusData.GetAwardLine(record.bingoMaps);
        if (!record.isBingoWin) return;
        (_cardBet, record.cardBonus) = (record.Take(), BonusData.CardBonus);
        if (++record.bingoTimes >= BingosForBonus)
            (awardProcess.wb, record.bingoTimes, _pickBet) = (true, 0, record.pick.Take());
        CreateCardMaps();
    }

    void Boost(Data record)
    {
        if (Draw("IntBingoBooster2Stack") == -1)
        {
            record.cardBonus += Draw("IntCardBonusStack");
            return;
        }
        // The centre is free: there a number would be lost.
        var open = record.bingoCardMaps.Where((number, cell) =>
            cell != ZodorUzoraBallPanel.middleNum && !record.bingoMaps.ContainsValue(number)).ToList();
        new RandomStrip<int>(open).GetDifferentValuesAndDoAction(2, number =>
        {
            record.bingoBoosterMaps.Add(number);
            Mark(number);
            record.oldIndex.Add(NeedTable(BallTable)!.GetIndex(number + FirstBall));
        });
    }

    bool Mark(int number)
    {
        var cell = GetData().GetBingoIndex(number);
        if (cell >= 0) GetData().bingoMaps[CardLines.Key(cell)] = number;
        return cell >= 0;
    }

    void CreateCardMaps()
    {
        var record = GetData();
        (record.bingoMaps, record.bingoCardMaps, record.oldIndex) = ([], [], []);
        for (var column = 1; column <= Side; column++)
            NeedTable($"IntBingoMap{column}Stack")?.GetDifferentValuesAndDoAction(Side, record.bingoCardMaps.Add);
    }

    int Draw(string table) => machineConfig.extroInfos.GetRandomInt(table);

    /// <summary>The bets are those on this card.</summary>
    public sealed class Data : AverageBet
    {
        /// <summary>The bets on all cards since the last pick.</summary>
        public AverageBet pick = new();

        /// <summary>Of the last ball that was called.</summary>
        public bool isInBingoCard, isBingoBooster, isBingoWin;

        public int bingoTimes;
        public double cardBonus = 3;
        public List<int> bingoBoosterMaps = [];

        /// <summary>The marked numbers, by cell.</summary>
        public Dictionary<string, int> bingoMaps = [];

        public List<int> bingoCardMaps = [];

        /// <summary>Places in the table of balls that this card has seen.</summary>
        public List<int> oldIndex = [];

        public int GetBingoIndex(int bingoValue) => bingoCardMaps.IndexOf(bingoValue);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<ZodorUzoraMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<ZodorUzoraBonusData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<ZodorUzoraReplaceGameData>(DataSwitch.ClassPrefix);
    }
}
