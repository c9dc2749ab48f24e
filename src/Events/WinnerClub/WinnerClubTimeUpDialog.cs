using Game.Slots.Runtime;

namespace Events.WinnerClub;

/// <summary>The last card has run out. However it is closed, a club machine is left.</summary>
public sealed class WinnerClubTimeUpDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        AddCloseOnClick(static () =>
        {
            if (WinnerClubManager.Instance.IsWinnerClubMachine)
                Stage.Current.Bus.Send(SlotControllerConstants.BackToLobbyMag);
        });
    }
}
