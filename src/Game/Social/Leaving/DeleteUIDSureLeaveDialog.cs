/*
 * Compares the account's age with a configured minimum before it opens the dialog where the id is
 * typed. The same minimum is named in the tip for accounts that are too young.
 */
using Game.Dialogs;

namespace Game.Social.Leaving;

/// <summary>Says what deleting means. An account that is too young gets no further.</summary>
public sealed class DeleteUIDSureLeaveDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        // Configured in minutes: 4320 reads as 3 days in the tip, while 2000 reads as 1, as Days
        // drops the rest.
        var age = TimeSpan.FromMinutes(QMConfig.Instant.GetIntValue(0, "DeleteUser", "registTime"));
        Node.Write("ContentPanel/TipsPanel/Text", FormattableString.Invariant(
            $"Sorry, your account registration\ntime is less than {age.Days} days, you\ncannot delete the account."));
        Node.OnTap("ContentPanel/BtnCancel", Close);
        Node.OnTap("ContentPanel/BtnDelete", () =>
        {
            if (ServerTime.Now - TimeUtils.ToDateTimeFromMillTimeStamp(AccountManager.Instance.player.registTime) < age)
            {
                Node.ToggleTip("ContentPanel/TipsPanel");
                return;
            }
            Close();
            DialogManager.OpenAtOnce<DeleteUIDSureDialog>();
        });
    }
}
