using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>The account waits for its deletion: playing on takes that back.</summary>
public sealed class DeleteUIDPleaseNotedDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        var time = SharedPrefs.GetLong(DeleteUIDRequest.DeleteTime) is not 0 and var kept
            ? kept : GroupConfig.deleteUserTime();
        // The game may have stayed open past that moment: the account goes with the next start.
        var left = TimeUtils.GetRemain_Day_OR_HMSR(TimeSpan.FromMilliseconds(
            Math.Max(0, time - TimeUtils.CurrentServerTimeMilliSeconds())));
        Node.Write("ContentPanel/Text", $"Your account is locked ({left} remaining). If you continue\n"
            + "to log in, the account deletion process will be canceled.\n"
            + "Are you sure you want to continue logging in?");
        Node.OnTap("ContentPanel/BtnContinue", () => new DeleteUIDRequest("", "cancel", Resume).Send());
        Node.OnTap("ContentPanel/BtnCancel", () =>
        {
            Close();
            // A signed-in player would enter by himself, and stand here again.
            FacebookSocial.Instance.FaceBookLogout();
            AppleButton.Logout();
            INotices.Current.LoadLoadingScene();
        }, once: true);
    }

    void Resume(Dict reply)
    {
        if (this.Exists()) Close();
        SharedPrefs.DeleteKey(DeleteUIDRequest.DeleteTime);
        SharedPrefs.Save();
        GroupConfig.Delete(DeleteUIDRequest.DeleteTime);
        Lobby.LobbyController.OnEnterApp();
    }
}
