/*
 * Posts the sender's network id and the receivers' ids. On success the response merges the reply
 * into FacebookSocial, tells the open gift dialog and shows a notice.
 */
using Game.Dialogs;

namespace Game.Social.Gifts;

/// <summary>Sends one gift to each of some friends.</summary>
public sealed class SendGiftRequest(string? platformId, List<string> sendList)
    : BaseWebRequest(QMConfig.getAccountURL() + "sendFaceBookGift", null, new SendGiftRequestResponse())
{
    readonly List<object?> _receivers = [.. sendList];

    public override void AddInfo()
    {
        base.AddInfo();
        content["platformId"] = platformId;
        content["sendList"] = _receivers;
    }

    public sealed class SendGiftRequestResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            FacebookSocial.Instance.UpdateFriendData(userData);
            // Comes after UpdateFriendData, because the dialog's ChangePanel reads the counts and
            // EndTime from there.
            Stage.Current.Bus.Send(FacebookSendGiftDialog.ChangeFacebook);
            DialogManager.OpenAtOnce<FacebookSendSuccessDialog>();
        }
    }
}
