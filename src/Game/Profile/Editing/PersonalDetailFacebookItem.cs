/*
 * Offers the player's social network picture as an avatar. Logged in, it behaves like any other
 * item; otherwise a tap starts the login, whose success loads the picture, and OnSpriteLoad shows
 * it.
 */
using Game.Social;

namespace Game.Profile.Editing;

/// <summary>The picture of the player's account at the social network, or the way to log in there.</summary>
public sealed class PersonalDetailFacebookItem : PersonalAvatarItem
{
    protected override void Created()
    {
        Listen(FacebookSocial.ON_FACEBOOK_LOGIN_SUCCESS, FacebookSocial.Instance.LoadIcon);
        Listen<string, string>(FacebookSocial.ON_ICON_LOAD_SUCCESS, OnSpriteLoad);
    }

    protected override void ShowOn(AvatarItemUI head)
    {
        // Without a login the head and the "Connect" sign stay as the screen has them.
        if (ISocialNetwork.Current.IsLoggedIn) Profile.SetFacebookHead(Show);
    }

    protected override void OnClick()
    {
        if (ISocialNetwork.Current.IsLoggedIn)
        {
            base.OnClick();
            return;
        }
        FacebookSocial.Instance.Loggin(Node);
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }

    void OnSpriteLoad(string id, string picture)
    {
        // The message carries an id, and pictures of other accounts are passed over.
        if (id == FacebookSocial.Instance.facebookInfo.id) Show(picture);
    }

    void Show(string picture)
    {
        MonoFun.FindImageAndSetTexture(Node, "Head/Icon", picture);
        Node.Switch("Connect", false);
    }
}
