using Game.Dialogs;

namespace Game.Profile.Editing;

/// <summary>A frame, shown around the player's own avatar.</summary>
public sealed class PersonalAvatarFrameItem : PersonalAvatarItem
{
    public override bool IsUnLock() => AvatarManager.Instance.IsHaveAvatarFrame(ItemInfo.name);
    public override bool CheckNowSelect() => Profile.GetCurrentAvatarFrameItemInfo() == ItemInfo;

    protected override void ShowOn(AvatarItemUI head) => head.TryOn(ItemInfo);

    protected override void OnUnLock() =>
        DialogManager.OpenAtOnce<UnLockAvatarFrameDialog>(null, dialog => dialog.InitAvatar(ItemInfo));
}
