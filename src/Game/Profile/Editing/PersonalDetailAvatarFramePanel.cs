/*
 * Fills the inherited list with frames alone, leaving marking and choosing to the base class.
 */
namespace Game.Profile.Editing;

/// <summary>The list of frames.</summary>
public sealed class PersonalDetailAvatarFramePanel : PersonalDetailAvatarPanel
{
    protected override void OnInitAvatar() =>
        InitAvatar<PersonalAvatarFrameItem>("FrameItem", PersonalDetailManager.Instance.AvatarFrameItemInfos);
}
