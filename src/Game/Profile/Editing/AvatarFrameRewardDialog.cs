namespace Game.Profile.Editing;

/// <summary>A frame was won; accepting wears it.</summary>
public sealed class AvatarFrameRewardDialog : AvatarRewardDialog
{
    protected override IEnumerable<AvatarItemInfo> Catalogue => PersonalDetailManager.Instance.AvatarFrameItemInfos;

    protected override void Wear(AvatarItemInfo info) => UserProfile.Instance.avatarFrame = info.name;
}
