/*
 * Shows the prize of a finished level, clears the addition that the prize already holds, and on
 * acceptance sends Balls and then LevelClosed in place of the chest's message.
 */
namespace Events.Bingo;

/// <summary>A level's prize, whose coins hold the addition already.</summary>
public sealed class BingoGameLevelSwitchDialog : BingoGameCoinsAwardDialog
{
    public override void InitUI()
    {
        // False only when the last call also ended the round, which brings the other text below.
        heldBack = !BingoGameManager.Instance.mSwitchRound;
        base.InitUI();
        if (!heldBack) Node.Write("ContentPanel/Text", "That was the last attraction!");
        BingoGameManager.Instance.ResetAddition();
    }

    protected override void OnBtnAcceptClick()
    {
        Stage.Current.Bus.Send(BingoMsg.Balls);
        Stage.Current.Bus.Send(BingoMsg.LevelClosed);
    }
}
