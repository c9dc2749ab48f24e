/*
 * Moves the bingo card of the current bet between memory and the store. OnBetChanged rebuilds the
 * card in memory from three stored tables, for jackpot flags, jackpot balls and multiplier balls,
 * and has a new one drawn if no ball is found. SaveData writes it back through Write, which only
 * changes the data object; CreateNewBingoMaps also calls Save itself.
 */
namespace Themes.Cards;

// One card for each bet. A finished card leaves the store at once and is played out in memory.
public sealed partial class DedodOrarMachineData
{
    readonly Kept<Data> data;
    readonly OnlyDrawn _onlyDrawn;

    static string CurrentBet => CardLines.Key(SlotServices.Current.Player.currentBetNumber);

    /// <summary>Takes the card of the player's bet, or makes it.</summary>
    public void OnBetChanged()
    {
        var (card, stored) = (_card.Value = new Card(), data.Value);
        foreach (var (cell, jackpot) in Read(stored.mBet_BingoIndex_JackpotTagDict_Dict)) card.Jackpots[cell] = jackpot;
        // A stored ball counts only on its own kind of cell: multipliers off the jackpot cells,
        // jackpot balls on them. Others are dropped.
        foreach (var (cell, multiplier) in Read(stored.mBet_BingoIndex_MultiplierBallDict_Dict))
            if (!IsJackpotCell(cell)) card.Balls[cell] = new() { Multiplier = multiplier };
        foreach (var (cell, jackpot) in Read(stored.mBet_BingoIndex_JackpotBallDict_Dict))
            if (IsJackpotCell(cell)) card.Balls[cell] = new() { JackpotIndex = jackpot };
        // A card without balls is either unknown or finished, since a finished one is stored
        // empty.
        if (card.Balls.Count == 0) CreateNewBingoMaps();

        // A bet without an entry reads as no cells; a key that is no number becomes cell 0.
        static IEnumerable<(int, int)> Read(Dictionary<string, Dictionary<string, int>> bets) =>
            (bets.GetValueOrDefault(CurrentBet) ?? []).Select(cell => (CardLines.Cell(cell.Key), cell.Value));
    }

    /// <summary>The run is over and its last jackpots are paid. Its bingo has emptied the stored card.</summary>
    public void OnBingMapEnd() => OnBetChanged();

    public override void SaveData()
    {
        // During free spins the store already holds the emptied card, which the one in play must
        // not overwrite.
        if (machineGameState.currentIsFreespin || !CheckGetBingoBall(1)) return;
        // Only the store gets the empty card; _card keeps the winning one until OnBingMapEnd.
        Write(hitFreespin ? new Card() : _card.Value);
        _onlyDrawn.Here = false;
    }

    // Stored at once: the card that is shown is the one that is played.
    void CreateNewBingoMaps()
    {
        var (cells, tables) = (NeedTable("IntBingoIndexAddStack"), machineConfig.extroInfos);
        // Subtracting FirstJackpotType makes the drawn type an index from 0, as the texture lists
        // need it.
        cells?.GetDifferentValuesAndDoAction(tables.GetRandomInt("IntJackpotNumberStack"),
            cell => _card.Value.Jackpots[cell] = tables.GetRandomInt("IntJackpotTypeStack") - FirstJackpotType);
        cells?.GetDifferentValuesAndDoAction(FirstBalls, Put);
        Write(_card.Value);
        data.Save();
        _onlyDrawn.Here = true;
        _onlyDrawn.Save();
    }

    /// <summary>
    /// Replaces all three tables of the current bet, so cells of an earlier card can't remain.
    /// </summary>
    void Write(Card card)
    {
        var (stored, balls) = (data.Value, card.Balls.OrderBy(ball => ball.Key).ToList());
        stored.mBet_BingoIndex_JackpotTagDict_Dict[CurrentBet] =
            card.Jackpots.ToDictionary(cell => CardLines.Key(cell.Key), cell => cell.Value);
        stored.mBet_BingoIndex_JackpotBallDict_Dict[CurrentBet] = balls.Where(ball => ball.Value.JackpotIndex >= 0)
            .ToDictionary(ball => CardLines.Key(ball.Key), ball => ball.Value.JackpotIndex);
        // A ball with neither a jackpot nor a multiplier above 1 is in no table and is gone after
        // loading.
        stored.mBet_BingoIndex_MultiplierBallDict_Dict[CurrentBet] = balls.Where(ball => ball.Value.Multiplier > 1)
            .ToDictionary(ball => CardLines.Key(ball.Key), ball => ball.Value.Multiplier);
    }

    /// <summary>By bet and cell.</summary>
    public sealed class Data : IByBet
    {
        public Dictionary<string, Dictionary<string, int>> mBet_BingoIndex_JackpotTagDict_Dict = [],
            mBet_BingoIndex_JackpotBallDict_Dict = [], mBet_BingoIndex_MultiplierBallDict_Dict = [];

        /// <summary>
        /// A bet counts only if it has a flag table and at least one ball, which leaves out
        /// finished cards.
        /// </summary>
        IEnumerable<string> IByBet.Bets => mBet_BingoIndex_JackpotTagDict_Dict.Keys.Where(bet =>
            mBet_BingoIndex_JackpotBallDict_Dict.GetValueOrDefault(bet)?.Count > 0
                || mBet_BingoIndex_MultiplierBallDict_Dict.GetValueOrDefault(bet)?.Count > 0);

        void IByBet.Move(string from, string to)
        {
            // Each table is moved or, if the source has none, cleared at the target. Moving "100"
            // to "200" thus never mixes the cells of two cards.
            foreach (var cells in new[] { mBet_BingoIndex_JackpotTagDict_Dict, mBet_BingoIndex_JackpotBallDict_Dict,
                mBet_BingoIndex_MultiplierBallDict_Dict })
                if (cells.Remove(from, out var card)) cells[to] = card;
                else cells.Remove(to);
        }
    }
}
