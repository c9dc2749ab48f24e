using Engine.Graphics;
using Game.Resources;

namespace Game.Profile;

/// <summary>
/// A head: an avatar on the child "Icon", and around it a frame on "HeadFrame". A picture that comes late is shown only
/// while the head still waits for it, so the rows of a list can be used again at once.
/// </summary>
public class AvatarItemUI : Component
{
    string? _defaultIcon;
    int _iconTurn, _frameTurn;

    /// <summary>Shows the player himself, and follows what he wears.</summary>
    public bool own;

    protected static PersonalDetailManager Profile => PersonalDetailManager.Instance;

    // Rows are filled while they are hidden, before a component's children are bound.
    Image? Icon => Node.Get<Image>("Icon");

    protected override void Created() => Listen(PersonalDetailManager.RefreshHeadMsg, Follow);
    protected override void Shown() => Follow();

    void Follow()
    {
        if (own) RefreshAvatar();
    }

    /// <summary>What the player wears.</summary>
    public void RefreshAvatar()
    {
        AvatarInit(Profile.GetCurrentAvatarItemInfo());
        own = true;
    }

    /// <summary>This avatar in the frame that the player wears.</summary>
    public void AvatarInit(AvatarItemInfo? itemInfo)
    {
        SetAvatarIcon(itemInfo);
        SetAvatarFrame(Profile.GetCurrentAvatarFrameItemInfo());
    }

    public void SetAvatarIcon(AvatarItemInfo? itemInfo)
    {
        if (itemInfo == null) return;
        var show = AwaitIcon();
        if (itemInfo.palette != "" && Get<Image>() is { } ground) ground.Palette = itemInfo.palette;
        if (itemInfo.look != "") show(itemInfo.look);
        else if (itemInfo.name == PersonalDetailManager.Facebook) Profile.SetFacebookHead(show);
        else ResManager.Instance.SetResImage(itemInfo.url, show);
    }

    public void SetAvatarFrame(AvatarFrameItemInfo? info)
    {
        if (info == null || Node.Get<Image>("HeadFrame") is not { } frame) return;
        var turn = ++_frameTurn;
        (frame.Style, frame.Picture) = (info.look == "" ? "clear" : info.look, "");
        if (info.look == "") ResManager.Instance.SetResImage(info.url, picture =>
        {
            if (turn == _frameTurn) MonoFun.SetImage_Texture(frame, picture);
        });
    }

    /// <summary>What the player wears, with this avatar or frame in the place of his own.</summary>
    public void TryOn(AvatarItemInfo? info)
    {
        var frame = info as AvatarFrameItemInfo;
        SetAvatarIcon(frame == null && info != null ? info : Profile.GetCurrentAvatarItemInfo());
        SetAvatarFrame(frame ?? Profile.GetCurrentAvatarFrameItemInfo());
    }

    /// <summary>Back to the screen's own picture and the first frame.</summary>
    public void SetDefaultIcon()
    {
        AwaitIcon();
        SetAvatarFrame(Profile.GetDefaultAvatarFrameItemInfo());
    }

    /// <summary>
    /// Takes the last player's picture away. What comes back shows the next one, unless yet another was asked for.
    /// </summary>
    protected Action<string> AwaitIcon()
    {
        var turn = ++_iconTurn;
        own = false;
        MonoFun.SetImage_Texture(Icon, _defaultIcon ??= Icon?.Picture);
        return picture =>
        {
            if (turn == _iconTurn && this.Exists()) MonoFun.SetImage_Texture(Icon, picture);
        };
    }
}
