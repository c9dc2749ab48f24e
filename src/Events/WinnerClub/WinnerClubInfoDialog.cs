namespace Events.WinnerClub;

/// <summary>The six ways to earn points, and a door to the store's bonus.</summary>
public sealed class WinnerClubInfoDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            Close();
            Stage.Bus.Send(WinnerClubMainDialog.CloseMianDialog);
            MonoFun_Slot.OpenShopWithAction(Node.Name);
        });
    }
}
