using Game.Actions.Awards;

namespace Game.Profile;

/// <summary>The avatar that "Name" in its extra data means; every list of awards shows that very one.</summary>
public sealed class AvatarAward : AwardNode
{
    public override string GetIconName() => GetStringFromExtraDataByKey("Name") is { } name
        && PersonalDetailManager.Instance.GetItemInfoByPicName(name) is { look.Length: > 0 } avatar
            ? avatar.look : Type;
}

/// <summary>The same for a frame.</summary>
public sealed class AvatarFrameAward : AwardNode
{
    public override string GetIconName() => GetStringFromExtraDataByKey("Name") is { } name
        && PersonalDetailManager.Instance.GetFrameItemInfoByName(name) is { look.Length: > 0 } frame
            ? "FrameArt:" + frame.look : Type;
}
