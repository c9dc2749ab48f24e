using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>Ends the login at the social network; the player goes on with the same account.</summary>
public sealed class LogOutDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnCancel", Close);
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            Stage.Bus.Send(FacebookSocial.FackbookLogoutMsg);
            FacebookSocial.Instance.FaceBookLogout();
            Close();
        }, once: true);
    }
}
