/*
 * Turns an item of the avatar list into one for frames, asking for owned and worn frames instead
 * of avatars and selling through the frame dialog.
 */
using Game.Dialogs;

namespace Game.Profile.Editing;

/// <summary>A frame, shown around the player's own avatar.</summary>
public sealed class PersonalAvatarFrameItem : PersonalAvatarItem
{
    public override bool IsUnLock() => AvatarManager.Instance.IsHaveAvatarFrame(ItemInfo.name);
    public override bool CheckNowSelect() => Profile.GetCurrentAvatarFrameItemInfo() == ItemInfo;

    public override void SetIsSelect(bool isSelected)
    {
        base.SetIsSelect(isSelected);
        // On for free frames too, since a frame without a price is never locked.
        Node.Switch("Owned", !IsLocked);
    }

    protected override void ShowOn(AvatarItemUI head)
    {
        head.TryOn(ItemInfo);
        // A frame is called like its style: "frameJade".
        Node.Write("Name", ItemInfo.look.Replace("frame", "").ToUpperInvariant());
    }

    protected override void OnUnLock() =>
        DialogManager.OpenAtOnce<UnLockAvatarFrameDialog>(null, dialog => dialog.InitAvatar(ItemInfo));
}
