/*
 * Opens the final confirmation when the text in the field equals the account's id exactly. A tap
 * on the shown id copies it for pasting. On a match this dialog closes and passes the id on
 * through OnDelete; otherwise a tip is toggled and it stays open.
 */
using Engine.Controls;
using Engine.Input;
using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>The player types his id, so that no account is deleted by a slip.</summary>
public sealed class DeleteUIDSureDialog : UIDialog
{
    [Child("ContentPanel/InputField")] InputField mInput = null!;
    Motion? _copied;

    public override void InitUI()
    {
        base.InitUI();
        var uid = AccountManager.Instance.uid;
        Node.Write("ContentPanel/UID/Text", uid);
        Node.OnTap("ContentPanel/UID", () =>
        {
            InputService.Of(Stage).Clipboard.Text = uid;
            Node.Write("ContentPanel/UID/Text", "Copied: now paste it below");
            // A second tap starts the two seconds anew; the earlier timer would put the id back
            // too soon.
            _copied?.Kill();
            _copied = this.After(2, () => Node.Write("ContentPanel/UID/Text", uid));
        });
        mInput.Changed.Add(OnInputValueChange);
        Node.OnTap("ContentPanel/BtnCancel", Close);
        Node.OnTap("ContentPanel/BtnDelete", () =>
        {
            if (mInput.Text != uid)
            {
                Node.ToggleTip("ContentPanel/TipsPanel");
                return;
            }
            Close();
            DialogManager.OpenAtOnce<DeleteUIDFinalConfirmationDialog>(null, dialog => dialog.OnDelete(uid));
        });
    }

    /// <summary>
    /// The mask depends on empty or not; whether the id matches is checked on the tap.
    /// </summary>
    void OnInputValueChange(string text) => Node.Switch("ContentPanel/BtnDelete/Mask", text == "");
}
