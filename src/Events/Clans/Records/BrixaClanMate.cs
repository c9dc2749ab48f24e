using Game.Profile;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Records;

/// <summary>A member of a club; also the player's own record, in a club or not.</summary>
public sealed class BrixaClanMate
{
    public const int Head = 1;

    public string uid = "", name = "", icon = "", groupId = "";
    public string? facebookUrl, avatarFrame;
    public int role, score, likeNum;

    /// <summary>Cards that may still be sent.</summary>
    public int sendGift;

    /// <summary>From 1; it selects the member's bit in the state of a message.</summary>
    public int index;

    /// <summary>Before these moments founding costs gems, and no card can be asked for.</summary>
    public long createLimitTime, requestLimitTime;

    public bool mRemoved;

    public BrixaClanMate RefreshData(Dict user)
    {
        (uid, groupId) = (GetDictStringByKey(user, "uid"), GetDictStringByKey(user, "groupId"));
        name = GetDictStringByKey(user, "name") is not "" and var given ? given : uid;
        facebookUrl = user.GetValueOrDefault("facebookUrl") as string;
        avatarFrame = user.GetValueOrDefault("avatarFrame") as string;
        icon = PersonalDetailManager.GetSystemIconOrFaceBookIcon(GetDictStringByKey(user, "icon"), facebookUrl);
        (role, score, likeNum) = (GetIntByKey(user, "role"), GetIntByKey(user, "score"), GetIntByKey(user, "likeNum"));
        (sendGift, index) = (GetIntByKey(user, "sendGift"), GetIntByKey(user, "index"));
        createLimitTime = GetLongByKey(user, "createLimitTime");
        requestLimitTime = GetLongByKey(user, "requestLimitTime");
        return this;
    }
}
