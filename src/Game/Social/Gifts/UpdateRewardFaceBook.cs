using Game.Actions;

namespace Game.Social.Gifts;

/// <summary>Reports that a friend's gift was collected; unless it was an answer itself, one goes back.</summary>
public sealed class UpdateRewardFaceBook(QMEvent gift, string? sPlatformId, string rPlatformId, bool isBack,
    IRequestEvent answer)
    : UpdateReward(gift.eventID, "Update", [], "", answer)
{
    public override void AddInfo()
    {
        base.AddInfo();
        content["sPlatformId"] = sPlatformId;
        content["rPlatformId"] = rPlatformId;
        content["isBack"] = isBack;
        content["Result"] = gift.Result;
    }
}
