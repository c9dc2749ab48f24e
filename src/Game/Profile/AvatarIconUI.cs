namespace Game.Profile;

/// <summary>The head of any player, as lists of ranks and members show it.</summary>
public class AvatarIconUI : AvatarItemUI
{
    /// <param name="uid">The player's own shows what he wears now, whatever the list says.</param>
    /// <param name="url">The name of an avatar, or the address of a picture.</param>
    /// <param name="frameUrl">The name of a frame.</param>
    public void InitAatar(string? uid, string? url, string? frameUrl)
    {
        if (!string.IsNullOrEmpty(uid) && uid == AccountManager.Instance.uid)
        {
            RefreshAvatar();
            return;
        }
        SetAvatarFrame(Profile.GetFrameItemInfoByName(frameUrl));
        if (CommonUtil.IsHTTPURL(url)) WebHeads.Instance.Fetch(url!, AwaitIcon());
        // Of another player "Facebook" can't mean the picture of this one.
        else SetAvatarIcon(Profile.GetItemInfoByPicName(url == PersonalDetailManager.Facebook ? "" : url));
    }
}
