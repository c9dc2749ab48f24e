/*
 * Shows the souvenir of one level and asks the server for it. TestCollectLevelBuffAward has to
 * come before Collect, since it stores the level that the request names.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Collects a landmark's souvenir.</summary>
public sealed class FantacyTravelGameLevelBuffAwardDialog : EventRewardDialog
{
    int _level;

    public FantacyTravelGameLevelBuffAwardDialog() =>
        (point, message) = ("CollectFantacyTravelGameLevelBuffAwawrd", TravelMsg.LevelBuffChanged);

    public void TestCollectLevelBuffAward(int level)
    {
        var souvenir = Trip.GetNowLevelBuffAward(_level = level);
        Show(AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(souvenir, "reward")));
        // The screen speaks of the next one.
        if (ServerTime.Now.AddHours(DictionaryUtil.GetDoubleByKey(souvenir, "duration")) > Trip.GetExpireDateTime())
            Node.Write("ContentPanel/Text", "The last one from here on this trip.");
    }

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        Trip.TestCollectLevelBuffAward(_level, paid, failed);
}
