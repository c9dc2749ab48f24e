/*
 * Keeps the bingo card of a bet and turns each spin into balls, full lines, free spins and
 * jackpots. ReCheckAward drops the balls, then queues the new cells of full lines in Collected.
 * During free spins cells move from the front of that queue to Used: DealPreSpin takes leading
 * jackpot cells off first, so that ReCheckAward meets a plain cell and plays the spin with its
 * multiplier. Jackpots behind the last plain cell are read by LastJackpots. The Simulate methods
 * credit the same jackpots to a simulation.
 */
using System.Runtime.CompilerServices;

namespace Themes.Cards;

/// <summary>
/// Hayloft Bingo: balls put multipliers and jackpots on the card of the bet. Each plain cell of a full line is one free
/// spin with its multiplier, each jackpot cell its jackpot.
/// </summary>
public sealed partial class DedodOrarMachineData : CommonBingoMachineData
{
    const int CellCount = 25, FirstBalls = 3, FirstJackpotType = 12;

    /// <summary>This spin's balls in the order drawn: whence, and onto which cell.</summary>
    public readonly List<(ReelSymbol From, int Cell)> mAddBingoIndex_InSingleSpin_List = [];

    /// <summary>This spin's new lines, each with the cells collected through it.</summary>
    public readonly Dictionary<int, List<int>> mWinLineIndex_BingoBallIndex_Dict = [];

    /// <summary>Jackpot cells to be paid before the coming free spin.</summary>
    public readonly Queue<int> mBingoIndex_FreespinPreJackpot_List = [];

    /// <summary>
    /// The cell whose multiplier the current free spin plays with, and the free spins won by this
    /// spin alone.
    /// </summary>
    public int mMultiplierBingoIndex, mAddFreespinNum;

    readonly Kept<Card> _card;

    public DedodOrarMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        (data, _card) = (Keep<Data>(nameof(DedodOrarMachineData)), Keep<Card>());
        _onlyDrawn = KeepOnlyDrawn("DedodOrarDrawn");
        OnBetChanged();
    }

    /// <summary>Its first jackpots come before the first free spin.</summary>
    public override bool CreditsJoinFreeSpins => machineGameState.leftFreespinTime > 0 || base.CreditsJoinFreeSpins;

    public override IEnumerable<MachineFeature> Features =>
    [
        new("bingo", () => machineGameState.triggerFreeSpin), new("ball shower", CheckPlayLargeBingo),
        new("bingo in free spins", () => machineGameState.currentIsFreespin && mAddFreespinNum > 0),
        new("jackpot ball", () => mWinLineIndex_BingoBallIndex_Dict.Values.Any(cells => cells.Exists(IsJackpotCell))),
    ];

    public List<int> OneToGo => CardLines.OneToGo(mBingoLineList, Balls.ContainsKey);

    Dictionary<int, BingoItemData> Balls => _card.Value.Balls;
    Queue<int> Collected => _card.Value.Collected;
    List<int> Used => _card.Value.Used;

    public override bool CheckGetBingoBall(int num) => mAddBingoIndex_InSingleSpin_List.Count >= num;

    public override bool CheckPlayLargeBingo() => CheckGetBingoBall(3);

    /// <summary>
    /// Stays true once a cell is collected, since it passes straight from Collected to Used.
    /// DealBingoNumChange relies on this to collect no cell twice.
    /// </summary>
    public bool IsInWinLineBingoIndex(int bingoIndex) => Used.Contains(bingoIndex) || Collected.Contains(bingoIndex);

    /// <summary>−1 for a plain cell.</summary>
    public int GetJackpotIndexByBingoIndex(int bingoIndex) => _card.Value.Jackpots.GetValueOrDefault(bingoIndex, -1);

    public BingoItemData? GetBingoItemDataByIndex(int bingoIndex) => Balls.GetValueOrDefault(bingoIndex);

    public override void ReCheckAward()
    {
        mAddFreespinNum = 0;
        mAddBingoIndex_InSingleSpin_List.Clear();
        mWinLineIndex_BingoBallIndex_Dict.Clear();
        MultiplyAllWildLines(unmarked: 0);
        foreach (var symbol in this.Tagged("IsBingo"))
            for (var count = symbol.Info.getIntValue("BingoBallCount", 0); count > 0; count--) Drop(symbol);
        if (CheckGetBingoBall(1)) DealBingoNumChange();
        // Lines are dealt first, so cells filled by this spin queue behind those already waiting.
        // Outside free spins the queue is left alone: a paid spin only fills it.
        if (!machineGameState.currentIsFreespin || !Collected.TryDequeue(out mMultiplierBingoIndex)) return;
        Used.Add(mMultiplierBingoIndex);
        // At least 1, because the multiplier panel divides the win by it.
        awardProcess.m = Math.Max(1, Balls[mMultiplierBingoIndex].Multiplier);
    }

    public override void DealPreSpin()
    {
        mBingoIndex_FreespinPreJackpot_List.Clear();
        // With jackpot, jackpot, plain in the queue, both jackpots leave it and the plain cell
        // stays for ReCheckAward. With no free spin left nothing is taken, and LastJackpots finds
        // them.
        while (machineGameState.leftFreespinTime > 0 && Collected.TryPeek(out var cell) && IsJackpotCell(cell))
        {
            Used.Add(Collected.Dequeue());
            mBingoIndex_FreespinPreJackpot_List.Enqueue(cell);
        }
    }

    /// <summary>When a run ends: the jackpot cells behind its last plain one.</summary>
    public List<int> LastJackpots() => [.. Collected.Where(IsJackpotCell)];

    public override void SimulateBetChange() => OnBetChanged();

    public override void SimulatePreSpin(ISimulation scene)
    {
        DealPreSpin();
        Pay(scene, mBingoIndex_FreespinPreJackpot_List);
    }

    public override void SimulateSpinEnd(ISimulation scene)
    {
        if (!machineGameState.exitFreespin) return;
        // Paid before the map ends, since the cells and their jackpots are read from the card.
        Pay(scene, LastJackpots());
        OnBingMapEnd();
    }

    void Pay(ISimulation scene, IEnumerable<int> cells)
    {
        foreach (var jackpot in cells.Select(GetJackpotIndexByBingoIndex))
            scene.CreditJackpot(GetJackpotAwardCoins_test(jackpot), jackpot);
    }

    bool IsJackpotCell(int cell) => _card.Value.Jackpots.ContainsKey(cell);

    void Drop(ReelSymbol from)
    {
        // A cell with a plain ball stays open even while it waits in Collected, so its multiplier
        // can grow until its free spin. Closed are used cells and jackpot cells that have their
        // ball; with nothing open the ball is not counted.
        var open = Enumerable.Range(0, CellCount)
            .Where(cell => GetBingoItemDataByIndex(cell) is not { JackpotIndex: >= 0 } && !Used.Contains(cell))
            .ToList();
        if (open.Count == 0) return;
        var target = open[SlotServices.Current.Random.Next(open.Count)];
        mAddBingoIndex_InSingleSpin_List.Add((from, target));
        Put(target);
    }

    void Put(int cell)
    {
        var tables = machineConfig.extroInfos;
        // A further ball on a plain cell adds to the first: 3 and a drawn 2 give 5. The first ball
        // draws from a table of its own.
        if (IsJackpotCell(cell)) Balls[cell] = new() { JackpotIndex = GetJackpotIndexByBingoIndex(cell) };
        else if (Balls.TryGetValue(cell, out var ball))
            ball.Multiplier += tables.GetRandomInt("IntBingoMultiplierAppendStack");
        else Balls[cell] = new() { Multiplier = tables.GetRandomInt("IntBingoMultiplierRefreshStack") };
    }

    // Collects the cells of full lines, each once.
    void DealBingoNumChange()
    {
        foreach (var (index, line) in mBingoLineList.Index())
        {
            if (!line.TrueForAll(Balls.ContainsKey)) continue;
            // The cells are queued before the next line is looked at: two new five-cell lines that
            // cross give 5 + 4 cells, hence 9 free spins if none is a jackpot. A line called
            // earlier has no fresh cells and gets no entry.
            var fresh = line.FindAll(cell => !IsInWinLineBingoIndex(cell));
            if (fresh.Count > 0) mWinLineIndex_BingoBallIndex_Dict[index] = fresh;
            fresh.ForEach(Collected.Enqueue);
            mAddFreespinNum += fresh.Count(cell => !IsJackpotCell(cell));
        }
        awardProcess.wfst += mAddFreespinNum;
        hitFreespin |= mAddFreespinNum > 0;
    }

    public sealed class BingoItemData
    {
        public int Multiplier = 1, JackpotIndex = -1;
    }

    sealed class Card
    {
        public Dictionary<int, int> Jackpots = [];
        public Dictionary<int, BingoItemData> Balls = [];

        /// <summary>Cells of full lines that wait for their free spin, and those that have had it.</summary>
        public Queue<int> Collected = [];

        public List<int> Used = [];
    }

    /// <summary>
    /// The runtime runs this when the module loads, so no code has to call it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DedodOrarMachineData>(DataSwitch.ClassPrefix);
}
