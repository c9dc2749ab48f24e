/*
 * Shows a friend's gift as an inbox row and reports to the server when it is collected. Init looks
 * the sender up among the loaded friends, picks the button by whether the gift is itself an
 * answer, and asks for the picture. That picture comes back over the bus, where ChangeIcon takes
 * those sent for platformId.
 */
using Game.Actions;
using Game.Inbox;

namespace Game.Social.Gifts;

/// <summary>A friend's gift in the inbox.</summary>
public sealed class FacebookGiftItem : InboxRow
{
    string platformId = "";
    bool _collecting;

    protected override void Created()
    {
        base.Created();
        Listen<string, string>(FacebookSocial.ON_ICON_LOAD_SUCCESS, ChangeIcon);
    }

    public void Init(QMEvent gift)
    {
        (mQmEvent, platformId) = (gift, gift.GetParaStringByPath("inbox", "id"));
        var isBack = gift.GetBoolByPath("inbox", "isBack");
        var friend = FacebookSocial.Instance.GetFriendData(platformId);
        // Who is logged out still gets gifts, but the network names nobody.
        Node.Write("name", friend?.name ?? "A friend");
        Node.Write("Text", gift.GetParaStringByPath("inbox", "content"));
        Node.Switch("isBack", isBack);
        var button = isBack ? "BtnAccept" : "CollectAndBackBtn";
        Node.Switch(button, true);
        Node.OnTap(button, () => Collect(button, isBack));
        friend?.LoadIcon();
    }

    void Collect(string button, bool isBack)
    {
        // Taps are ignored while a report is out and after one that succeeded; a failure clears
        // the flag, so the player can try again.
        if (_collecting) return;
        _collecting = true;
        RunAction(button);
        var social = FacebookSocial.Instance;
        var answer = new RequestCallback((reply, success) =>
        {
            _collecting = success;
            // A reply without "Send" is passed over, since UpdateFriendData would also overwrite
            // EndTime from it.
            if (success && reply?.ContainsKey("Send") == true) social.UpdateFriendData(reply);
        });
        new UpdateRewardFaceBook(mQmEvent!, social.facebookInfo.id, platformId, isBack, answer).Send();
    }

    void ChangeIcon(string id, string picture)
    {
        if (id == platformId) MonoFun.FindImageAndSetTexture(Node, "Head/Icon", picture);
    }
}
