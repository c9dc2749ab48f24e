/*
 * Sets heldBack on construction, and turns a tap on accept into the RoundClosed message.
 */
namespace Events.Bingo;

/// <summary>The prize for all levels.</summary>
public sealed class BingoGameRoundSwitchDialog : BingoGameCoinsAwardDialog
{
    public BingoGameRoundSwitchDialog() => heldBack = true;

    protected override void OnBtnAcceptClick() => Stage.Current.Bus.Send(BingoMsg.RoundClosed);
}
