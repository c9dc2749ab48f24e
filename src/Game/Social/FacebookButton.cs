/*
 * Switches between a connect button and one with the player's picture, driven by messages from
 * FacebookSocial. A login only starts loading the icon; the text becomes INVITE when that picture
 * arrives, and a logout sets CONNECT again. A click asks the network itself, not the text, whether
 * to log in or open the gifts tab.
 */
using Game.Audio;
using Game.Dialogs;
using Game.Profile;

namespace Game.Social;

/// <summary>
/// Connects to the social network; once connected it shows the player's picture and leads to the gifts.
/// </summary>
public sealed class FacebookButton : ClickBehaviour
{
    protected override void Created()
    {
        base.Created();
        Listen(FacebookSocial.FackbookLogoutMsg, () => Show("CONNECT", "handshake"));
        Listen(FacebookSocial.ON_FACEBOOK_LOGIN_SUCCESS, FacebookSocial.Instance.LoadIcon);
        Listen<string, string>(FacebookSocial.ON_ICON_LOAD_SUCCESS, (id, picture) =>
        {
            // Icons with other ids come by the same message and are passed over.
            if (id == FacebookSocial.Instance.facebookInfo.id) Show("INVITE", picture);
        });
        FacebookSocial.Instance.LoadIcon();
    }

    protected override void OnClick()
    {
        AudioEntity.Instance.PlayClickEffect();
        if (!ISocialNetwork.Current.IsLoggedIn) FacebookSocial.Instance.Loggin(Node);
        else DialogManager.OpenAtOnce<PersonalDetailDialog>(null,
            static _ => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalGifts));
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }

    void Show(string text, string picture)
    {
        Node.Write("Text", text);
        MonoFun.FindImageAndSetTexture(Node, "HeadIcon", picture);
    }
}
