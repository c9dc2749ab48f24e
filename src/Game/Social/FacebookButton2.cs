/*
 * Shows LOGOUT or CONNECT as login and logout messages arrive. A click logs in, or opens
 * LogOutDialog with this button as its owner; the text waits for the logout message.
 */
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Social.Leaving;

namespace Game.Social;

/// <summary>In the settings: connects to the social network, or logs out of it.</summary>
public sealed class FacebookButton2 : ClickBehaviour
{
    protected override void Created()
    {
        base.Created();
        Listen(FacebookSocial.ON_FACEBOOK_LOGIN_SUCCESS, () => Node.Write("Text", "LOGOUT"));
        Listen(FacebookSocial.FackbookLogoutMsg, () => Node.Write("Text", "CONNECT"));
        // Messages tell only of changes, so a connection that stands already is read here.
        if (ISocialNetwork.Current.IsLoggedIn) Node.Write("Text", "LOGOUT");
        if (ISocialNetwork.Current.Name is not "" and var name) Node.Parent!.Write("Text", name.ToUpperInvariant());
    }

    protected override void OnClick()
    {
        AudioEntity.Instance.PlayClickEffect();
        if (!ISocialNetwork.Current.IsLoggedIn) FacebookSocial.Instance.Loggin(Node);
        else DialogManager.OpenAtOnce<LogOutDialog>(new QMAction().SetOwnerName(Node.Name).SetOwner(this));
    }
}
