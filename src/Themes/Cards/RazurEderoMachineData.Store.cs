/*
 * Keeps one stored card for each bet, plus one for super free spins, and counts the way to them.
 * ChooseRecord picks the record by FreespinValue and the player's bet, and Store writes the card
 * in play into it, so the value has to be set before a record is chosen. A run starts with
 * CheckFreespinStart, then ChangeBetForSuperFreespin if it is a super one, and ends with
 * OnFreespinEnd. The Simulate methods follow the same order without the scene.
 */
namespace Themes.Cards;

// Which card is played, and the way to the super free spins: every fifth run, at the average bet, on a card of their
// own.
public sealed partial class RazurEderoMachineData
{
    public const string StoreKey = nameof(RazurEderoMachineData), SuperBet = "AverageBetForSuperFreespin";
    const int SuperAt = 5;

    readonly Kept<SuperFreespinData> mSuperFreespinData;
    readonly KeptApart<BingoMapData> _cards;
    readonly OnlyDrawn _onlyDrawn;
    /// <summary>
    /// Records already opened, by bet, so that coming back to a bet uses the same one.
    /// </summary>
    readonly Dictionary<string, Kept<BingoMapData>> mBetBingoMapData = [];
    readonly long miniBet;
    readonly int miniBetShift;
    Kept<BingoMapData> _record = null!;

    /// <summary>
    /// FreespinValue is 1 in super free spins, 0 in normal ones and −1 outside both. It is static,
    /// so it doesn't belong to one instance.
    /// </summary>
    public static bool IsInSuperFreespin => FreespinType.FreespinValue == 1;
    public static bool IsInNormalFreespin => FreespinType.FreespinValue == 0;
    public int mFreespinCounter => mSuperFreespinData.Value.mFreespinCounter;

    /// <summary>
    /// The bet the player has chosen. machineGameState.currentBetNumber differs from it in super
    /// free spins, where it holds the average.
    /// </summary>
    static long PlayersBet => SlotServices.Current.Player.currentBetNumber;

    /// <summary>The least bet that counts towards super free spins; −1 when all do.</summary>
    public long GetEnableBoth() =>
        miniBet == 0 ? -1 : Math.Max(miniBet, BetConfig.GetInstance().MaxSubBetForCurrentLevel(miniBetShift));

    /// <summary>
    /// Without a least bet the limit is −1, which a bet of 0 or more reaches.
    /// </summary>
    public bool IsUnlockSuperFreespin() => machineGameState.currentBetNumber >= GetEnableBoth();

    /// <summary>Takes the card that belongs to the bet, or makes it.</summary>
    public void OnBetChanged()
    {
        ChooseRecord();
        _card.Value = _record.Value.GetBingoMapData();
        // An empty record means a bet not yet played, or a bingo that AfterCreateData has recorded
        // as paid; both get a fresh card.
        if (Card.Count == 0) CreateNewBingoMaps();
    }

    /// <summary>It is stored at once: the card that is shown is the one that is played.</summary>
    public void CreateNewBingoMaps()
    {
        var infos = machineConfig.extroInfos;
        Card.Clear();
        // The first table says how many cells are filled, the weights choose that many different
        // cells, and each gets a ball drawn for itself.
        NeedTable("IntBingoIndexAddStack")?.GetDifferentValuesAndDoAction(
            infos.GetRandomInt(IsInSuperFreespin ? "IntSuperBingoCardRefreshStack" : "IntBaseBingoCardRefreshStack"),
            cell => Mark(cell, new(itemManager.getSymbolInfo(infos.GetRandomInt(GetIntBingoStack(true)))!)));
        Store();
        if (IsInSuperFreespin) return;
        // Set for a card that holds only drawn balls; AfterCreateData takes it back when a ball
        // lands outside super free spins.
        _onlyDrawn.Here = true;
        _onlyDrawn.Save();
    }

    /// <summary>A bingo is paid: free spins lose its lines, the base game its whole card.</summary>
    public void EndBingo()
    {
        if (!machineGameState.currentIsFreespin)
        {
            CreateNewBingoMaps();
            return;
        }
        // The list of cells itself stays until the next ReCheckAward, so Collected must not be
        // read after this.
        foreach (var cell in mBingoIndexWinLineCollectList) Card.Remove(cell);
        Store();
    }

    public override void AfterCreateData()
    {
        var (progress, state) = (mSuperFreespinData.Value, machineGameState);
        // Only base spins at a sufficient bet count, both for the lights and for the average bet.
        if (IsUnlockSuperFreespin() && !state.currentIsFreespin)
        {
            if (hitFreespin) progress.mFreespinCounter++;
            progress.mTotalCost += state.currentBetNumber;
            progress.mSpinCount++;
        }
        if (mNewBalls.Count > 0)
        {
            // After a bingo the record is emptied at once. If the card is loaded again before
            // EndBingo, a new one is drawn and the full lines aren't paid a second time.
            _record.Value = awardProcess.wb ? new() : BingoMapData.Of(Card);
            _onlyDrawn.Here &= IsInSuperFreespin;
        }
        PlayLargeBingo |= resultData.currentSelectResult.stripName is "DefaultStrip3" or "DefaultStrip4"
            or "DefaultStrip5" or "DefaultStrip6";
    }

    /// <summary>
    /// The spin that wins the run has already raised the counter in AfterCreateData, so the fifth
    /// counted run finds 5 and is a super one.
    /// </summary>
    public void CheckFreespinStart() => FreespinType.FreespinValue = mFreespinCounter < SuperAt ? 0 : 1;

    public void ChangeBetForSuperFreespin()
    {
        // The average drops its fraction: 1,000 over 3 spins gives 333. With no spin counted the
        // bet stays as it is.
        if (mSuperFreespinData.Value is { mSpinCount: > 0 } progress)
            machineGameState.currentBetNumber = (long)(progress.mTotalCost / progress.mSpinCount);
        mSuperFreespinData.Value = new();
        mSuperFreespinData.Save();
        // The super record is chosen before the new card is stored, which leaves the card of the
        // player's bet untouched.
        ChooseRecord();
        CreateNewBingoMaps();
    }

    /// <summary>True when they were super free spins: the player's own bet and card are back.</summary>
    public bool OnFreespinEnd()
    {
        var super = IsInSuperFreespin;
        // The value is reset before OnBetChanged below, which would otherwise choose the super
        // card again.
        FreespinType.FreespinValue = -1;
        if (!super) return false;
        Card.Clear();
        // _record is still the super one here, so this empties that card and not the player's.
        Store();
        machineGameState.currentBetNumber = PlayersBet;
        OnBetChanged();
        return true;
    }

    public override void SimulateBetChange() => OnBetChanged();

    public override void SimulateFreespinStart(ISimulation scene)
    {
        CheckFreespinStart();
        if (IsInSuperFreespin) ChangeBetForSuperFreespin();
    }

    public override void SimulateSpinEnd(ISimulation scene)
    {
        if (awardProcess.wb) EndBingo();
    }

    public override void SimulateFreespinEnd(ISimulation scene) => OnFreespinEnd();

    void ChooseRecord()
    {
        _cards.Follow();
        var bet = IsInSuperFreespin ? SuperBet : CardLines.Key(PlayersBet);
        _record = mBetBingoMapData[bet] = mBetBingoMapData.GetValueOrDefault(bet) ?? Keep<BingoMapData>(StoreKey + bet);
    }

    void Store()
    {
        _record.Value = BingoMapData.Of(Card);
        _record.Save();
    }

    public sealed class SuperFreespinData
    {
        public double mTotalCost;
        public int mSpinCount, mFreespinCounter;
    }

    /// <summary>A card as it is stored, by cell.</summary>
    public sealed class BingoMapData
    {
        public Dictionary<string, int> mBingoIndex_JackpotBallDict = [], mBingoIndex_MultiplierBallDict = [];
        public Dictionary<string, double> mBingoIndex_CoinsBallDict = [];

        public static BingoMapData Of(Dictionary<int, BingoItemData> card)
        {
            var record = new BingoMapData();
            foreach (var (cell, item) in card.OrderBy(cell => cell.Key))
            {
                var key = CardLines.Key(cell);
                if (item.IsJackpot) record.mBingoIndex_JackpotBallDict[key] = item.JackpotIndex;
                if (item.HasMultiplier) record.mBingoIndex_MultiplierBallDict[key] = item.Multiplier;
                record.mBingoIndex_CoinsBallDict[key] = item.Coins;
            }
            return record;
        }

        public Dictionary<int, BingoItemData> GetBingoMapData()
        {
            var card = new Dictionary<int, BingoItemData>();
            foreach (var (cell, coins) in mBingoIndex_CoinsBallDict) At(cell).Coins = coins;
            foreach (var (cell, multiplier) in mBingoIndex_MultiplierBallDict) At(cell).Multiplier = multiplier;
            foreach (var (cell, jackpot) in mBingoIndex_JackpotBallDict) At(cell).JackpotIndex = jackpot;
            return card;

            // Finds the cell or makes it, so that the three dictionaries add to the same item.
            BingoItemData At(string key) =>
                card[CardLines.Cell(key)] = card.GetValueOrDefault(CardLines.Cell(key)) ?? new();
        }
    }
}
