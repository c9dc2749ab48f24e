/*
 * Sends the "delete" request on the player's confirmation, keeps the deletion time from the reply
 * and returns to the loading scene. Whoever opens it must call OnDelete with the account's id,
 * since InitUI wires up just the cancel button.
 */
using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>The last question. Then the server locks the account, and the game starts over.</summary>
public sealed class DeleteUIDFinalConfirmationDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnCancel", Close);
    }

    public void OnDelete(string uid) => Node.OnTap("ContentPanel/BtnDelete", () =>
    {
        Close();
        new DeleteUIDRequest(uid, "delete", static reply =>
        {
            SharedPrefs.SetLong(DeleteUIDRequest.DeleteTime,
                DictionaryUtil.GetLongByKey(reply, DeleteUIDRequest.DeleteTime));
            SharedPrefs.Save();
            INotices.Current.LoadLoadingScene();
        }).Send();
    }, once: true);
}
