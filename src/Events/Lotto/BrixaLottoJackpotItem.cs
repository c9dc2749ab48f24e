namespace Events.Lotto;

/// <summary>What one of the five jackpots pays on the player's board.</summary>
public sealed class BrixaLottoJackpotItem : Component
{
    /// <summary>From 0, the smallest.</summary>
    public int index;

    protected override void Created()
    {
        for (var cell = 0; cell < LottoBoard.Cells; cell++)
            if (BrixaLotto.Board.Jackpot(cell) == index)
                MonoFun.FindTextAndSetText(Node, "Text",
                    Utilities.ThousandSeparatorNumber(BrixaLotto.JackpotCoins(cell)));
    }
}
