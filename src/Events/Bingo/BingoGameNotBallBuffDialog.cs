namespace Events.Bingo;

/// <summary>
/// The boosters for a player without a ball, and the way back to the machines, where spins earn more.
/// </summary>
public sealed class BingoGameNotBallBuffDialog : TradeUIDialog
{
    [Child("ContentPanel/ORPanel/BtnAccept")] Button leave = null!;

    public override void InitUI()
    {
        base.InitUI();
        leave.Clicked.Add(() =>
        {
            DialogManager.Close<BingoGameMainPanelDialog>();
            Close();
        });
    }
}
