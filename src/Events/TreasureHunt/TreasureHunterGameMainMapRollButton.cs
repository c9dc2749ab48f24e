/*
 * Rolls the die for a move on the board, or asks for the great chest once the piece is at the end.
 * The board is locked when a roll request goes out, and a failed roll frees it again.
 */
namespace Events.TreasureHunt;

/// <summary>The board's main button.</summary>
public sealed class TreasureHunterGameMainMapRollButton : TreasureHunterGameDicePanel
{
    static TreasureHunterGameMainPanel? Board => Hunt.Board.Living();

    protected override void OnClick()
    {
        // The order matters: a waiting clown comes up before a lack of dice leads to the shop.
        if (Hunt.IsAtTheEnd) Board?.CheckFinalAward();
        else if (!Hunt.CheckHasClownData() && HasDie() && Hunt.DoMapRollRequest(OnRollResponse, OnRollFailed))
            OnRollStart();
    }

    public override void OnRollStart()
    {
        Board?.SetBlcakPanelList(true);
        base.OnRollStart();
    }

    /// <summary>The answer may find the board closed and opened again, with another button.</summary>
    public override void OnRollResponse(int value)
    {
        if (Destroyed) Hunt.TestFFF();
        else base.OnRollResponse(value);
    }

    public override void OnRollEnd(int value) => Hunt.TestFFF();

    public override void OnRollFailed()
    {
        if (Destroyed) return;
        base.OnRollFailed();
        Board?.SetBlcakPanelList(false);
    }
}
