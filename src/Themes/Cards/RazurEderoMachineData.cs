/*
 * Puts the balls of a spin on the card and finds the lines they fill. ReCheckAward clears the last
 * spin's results, Place draws a cell for each ball, and CheckBingoWinLine collects the full lines,
 * sets wb and works out the multipliers. The bonus data and bonus game then read Collected and the
 * cells, until EndBingo changes the card. The items on the card are shared and altered in place,
 * so what a step does to them is seen by those after it.
 */
using System.Runtime.CompilerServices;

namespace Themes.Cards;

/// <summary>
/// Octopus Calls: balls bring coins, multipliers and jackpots onto the card of the bet, and a full line pays them. In
/// super free spins each ball spreads to the cells around it.
/// </summary>
public sealed partial class RazurEderoMachineData : CommonBingoMachineData
{
    const int LineCells = 5, Rich = 20;

    /// <summary>This spin's balls: whence, and the cells that each has marked, its target first.</summary>
    public readonly List<(ReelSymbol From, List<int> Cells)> mNewBalls = [];

    /// <summary>The cells of this spin's full lines, each once.</summary>
    public readonly List<int> mBingoIndexWinLineCollectList = [];

    /// <summary>Lines that lack one cell since this spin.</summary>
    public readonly List<int> mWinLineLeftOneIndexList = [];

    public List<ReelSymbol> mFreespinAddSymbolIndexList = [];
    public int mAddFreespinNum;
    /// <summary>
    /// HasMultiplier is set when a line filled by this spin holds a multiplier, not when one merely
    /// lies on the card.
    /// </summary>
    public bool HasMultiplier, PlayLargeBingo;

    readonly Kept<Dictionary<int, BingoItemData>> _card;
    /// <summary>
    /// Added to the weight of a cell that already holds a ball of the same kind; a negative value
    /// makes such cells rarer.
    /// </summary>
    readonly int mWeightAdd;

    public RazurEderoMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        var infos = machineConfig.extroInfos;
        (mWeightAdd, miniBet, miniBetShift) =
            (infos.GetIntValue("WeightAdd"), infos.GetLongValue("MapMinibet"), infos.GetIntValue("MapMinibetShift"));
        _card = Keep<Dictionary<int, BingoItemData>>();
        mSuperFreespinData = Keep<SuperFreespinData>(StoreKey + nameof(SuperFreespinData));
        (_cards, _onlyDrawn) = (KeepApart<BingoMapData>(StoreKey), KeepOnlyDrawn(StoreKey + "Drawn"));
        // Set before OnBetChanged, so that the first card loaded is that of the player's bet. The
        // kept records above have to exist by then too.
        FreespinType.FreespinValue = -1;
        OnBetChanged();
    }

    public override IEnumerable<MachineFeature> Features =>
    [
        new("multiplied bingo", () => HasMultiplier), new("super free spins", () => IsInSuperFreespin),
        new("jackpot ball", () => Collected.Any(item => item.IsJackpot)),
        new("multiplied jackpot", () => Collected.Any(item => item is { IsJackpot: true, TotalMultiplier: > 1 })),
    ];

    // A multiplied one counts as so many.
    public override IEnumerable<int> BonusJackpots => Collected.Where(static item => item.IsJackpot)
        .SelectMany(static item => Enumerable.Repeat(item.JackpotIndex, item.TotalMultiplier));

    /// <summary>
    /// Looked up anew at each reading, so it holds only while the won cells are on the card.
    /// </summary>
    public IEnumerable<BingoItemData> Collected => mBingoIndexWinLineCollectList.Select(cell => Card[cell]);

    Dictionary<int, BingoItemData> Card => _card.Value;

    public BingoItemData? GetBingoItemDataByIndex(int cell) => Card.GetValueOrDefault(cell);

    public override bool CheckGetBingoBall(int num) => mNewBalls.Count >= num;

    public override bool CheckPlayLargeBingo() => PlayLargeBingo;

    /// <summary>
    /// newMap makes a difference only outside free spins; each kind of free spins has one table for
    /// both uses.
    /// </summary>
    public string GetIntBingoStack(bool newMap) =>
        IsInSuperFreespin ? "IntBingo3Stack" : IsInNormalFreespin ? "IntBingo2Stack" : newMap
            ? "IntBingo4Stack" : "IntBingo1Stack";

    /// <summary>The cells that alone are missing from a line, and whether much waits at each.</summary>
    public Dictionary<int, bool> OneToGo()
    {
        var waiting = new Dictionary<int, double>();
        foreach (var line in mBingoLineList)
        {
            if (CardLines.Open(line, Card.ContainsKey) is not (1, var open)) continue;
            // Coins are averaged over the five cells of a line. Three cells of 10 and a 3x
            // multiplier give 30 / 5 * 3 = 18, which is below Rich; another line that waits for
            // the same cell with 2 more makes it 20, and that is enough.
            var coins = line.Where(cell => cell != open).Sum(cell => Card[cell].GetCoins()) / LineCells;
            waiting[open] = waiting.GetValueOrDefault(open) + coins * Math.Max(1, Multipliers(line));
        }
        return waiting.ToDictionary(cell => cell.Key, cell => cell.Value >= Rich);
    }

    /// <summary>The cells that share a full line with a multiplier, and gain by it.</summary>
    public IEnumerable<int> MultipliedBy(int multiplierCell) => mBingoLineList
        .Where(line => line.Contains(multiplierCell) && line.TrueForAll(Card.ContainsKey))
        .SelectMany(line => line).Where(cell => !Card[cell].HasMultiplier);

    /// <summary>
    /// Has to run once for a spin: placing the balls draws at random and changes the card, so a
    /// second call would add them again.
    /// </summary>
    public override void ReCheckAward()
    {
        (mAddFreespinNum, PlayLargeBingo, HasMultiplier) = (0, false, false);
        mNewBalls.Clear();
        mBingoIndexWinLineCollectList.Clear();
        mWinLineLeftOneIndexList.Clear();
        MultiplyAllWildLines(unmarked: 0);
        if (this.Tagged("IsBingoStack") is { Count: > 0 } balls)
        {
            // Counted before the balls are placed, so that a line which already lacked one cell
            // isn't announced again.
            var before = mBingoLineList.ConvertAll(line => CardLines.Open(line, Card.ContainsKey).Count);
            // The order matters, since each ball changes the weights that the next one finds.
            foreach (var ball in balls.OrderByDescending(ball => ball.Info.Index)) Place(ball);
            CheckBingoWinLine(before);
        }
        mFreespinAddSymbolIndexList = this.Tagged(ItemManager.IS_FREESPIN);
        // In free spins each such symbol adds a spin to the run. Outside them the base class
        // decides in CheckHitFreespin, which is skipped during a run.
        if (machineGameState.currentIsFreespin)
            awardProcess.wfst += mAddFreespinNum = mFreespinAddSymbolIndexList.Count;
    }

    // Only a bingo starts the bonus.
    public override void CheckWinBonus() { }

    public override void CheckHitFreespin()
    {
        if (!machineGameState.currentIsFreespin) base.CheckHitFreespin();
    }

    void Place(ReelSymbol from)
    {
        var (ball, weights) = (new BingoSymbolData(from.Info), NeedTable("IntBingoIndexAddStack")!.weightDatas);
        var drawn = Enumerable.Range(0, weights.Count).Sum(Weight);
        // With no cell that can take it, the ball is dropped and doesn't appear in mNewBalls.
        if (drawn <= 0) return;
        drawn = SlotServices.Current.Random.Next(drawn);
        // Walks through the weights until the drawn number falls below 0. With weights 2, 0 and 3
        // a draw of 2 becomes 0, 0 and then −3, so the third cell is hit; a cell of weight 0 can't
        // be.
        var target = Enumerable.Range(0, weights.Count).First(cell => (drawn -= Weight(cell)) < 0);
        List<int> cells = [target];
        // The neighbours are chosen before anything is marked, so the ball's own marks don't
        // affect the choice. A cell with the same jackpot has weight 0 but is let in here, to
        // raise its multiplier.
        if (IsInSuperFreespin)
            cells.AddRange(GetShiftCoinsListByIndex(target).Where(cell =>
                Weight(cell) > 0 || ball.JackpotIndex >= 0
                    && GetBingoItemDataByIndex(cell)?.JackpotIndex == ball.JackpotIndex));
        foreach (var cell in cells) Mark(cell, ball);
        mNewBalls.Add((from, cells));

        // An empty cell has its plain weight, a cell with a like ball the weight plus mWeightAdd
        // but at least 0, and others 0. A jackpot ball can therefore only aim at an empty cell.
        int Weight(int cell) => !Card.TryGetValue(cell, out var item) ? weights[cell].weight
            : item.Takes(ball) ? Math.Max(0, weights[cell].weight + mWeightAdd) : 0;
    }

    void Mark(int cell, BingoSymbolData ball)
    {
        if (!Card.TryGetValue(cell, out var item)) Card[cell] = item = new();
        item.UpdateByBingoSymbolData(ball);
    }

    void CheckBingoWinLine(List<int> openBefore)
    {
        foreach (var (index, line) in mBingoLineList.Index())
        {
            var open = CardLines.Open(line, Card.ContainsKey).Count;
            if (open == 1 && openBefore[index] != 1) mWinLineLeftOneIndexList.Add(index);
            if (open > 0) continue;
            awardProcess.wb = true;
            // A cell where two full lines cross is listed once, and so paid once; its second line
            // counts through the multiplier only.
            mBingoIndexWinLineCollectList.AddRange(line.FindAll(cell => !mBingoIndexWinLineCollectList.Contains(cell)));
            if (Multipliers(line) is not (> 0 and var sum)) continue;
            HasMultiplier = true;
            // Multipliers are added up, within a line and across lines. A line with 2x and 3x sets
            // its other cells to 5, and a second full line with 3x brings their crossing to 8. The
            // first sum replaces the starting 1 instead of being added to it.
            foreach (var item in line.Select(cell => Card[cell]).Where(item => !item.HasMultiplier))
                item.mExtraMultiplier = item.mExtraMultiplier > 1 ? item.mExtraMultiplier + sum : sum;
        }
    }

    /// <summary>
    /// Empty cells count as 0, so lines that are not yet full can be asked too.
    /// </summary>
    int Multipliers(List<int> line) => line.Sum(cell => GetBingoItemDataByIndex(cell)?.Multiplier ?? 0);

    /// <summary>What a ball brings.</summary>
    public readonly record struct BingoSymbolData(int JackpotIndex, int Multiplier, double Coins)
    {
        /// <summary>
        /// −1 stands for no jackpot, since 0 is a valid index.
        /// </summary>
        public BingoSymbolData(ItemManager.ItemInfo symbol) : this(symbol.isJackpot ? symbol.jackpotIndex : -1,
            symbol.getIntValue("BingoMultiplier", 0), symbol.getFloatValue(ItemManager.TB, 0)) { }
    }

    /// <summary>What lies on a cell: coins (in credits), a multiplier, or a jackpot.</summary>
    public sealed class BingoItemData
    {
        /// <summary>
        /// From the multipliers of its full lines, and from its own jackpot's balls spreading onto it.
        /// </summary>
        public int mExtraMultiplier = 1, mDiffuseJackpotMultiplier = 1;

        public double Coins;
        public int Multiplier, JackpotIndex = -1;

        public bool HasMultiplier => Multiplier > 1;
        public bool IsJackpot => JackpotIndex >= 0;
        /// <summary>
        /// The two kinds multiply each other: 3 from the lines and 2 from spreading make 6.
        /// </summary>
        public int TotalMultiplier => mExtraMultiplier * mDiffuseJackpotMultiplier;

        public double GetCoins() => Coins * TotalMultiplier;

        /// <summary>Like goes with like; a jackpot stays alone.</summary>
        public bool Takes(BingoSymbolData ball) =>
            !IsJackpot && ball.JackpotIndex < 0 && HasMultiplier == ball.Multiplier > 1;

        public void UpdateByBingoSymbolData(BingoSymbolData ball)
        {
            // The first case trusts the caller to bring only a ball of the same jackpot, as Place
            // does. Multipliers on one cell add up, so 2x and 3x make 5x.
            if (ball.JackpotIndex >= 0 && IsJackpot) mDiffuseJackpotMultiplier++;
            else if (ball.JackpotIndex >= 0) (JackpotIndex, Coins) = (ball.JackpotIndex, ball.Coins);
            else if (ball.Multiplier > 1) Multiplier += ball.Multiplier;
            else Coins += ball.Coins;
        }
    }

    /// <summary>
    /// The runtime calls this when the module is initialized, so no other code has to register the
    /// types.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RazurEderoMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RazurEderoBonusData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RazurEderoReplaceGameData>(DataSwitch.ClassPrefix);
    }
}
