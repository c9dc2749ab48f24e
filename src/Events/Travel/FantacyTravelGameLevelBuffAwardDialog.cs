using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Collects a landmark's souvenir.</summary>
public sealed class FantacyTravelGameLevelBuffAwardDialog : EventRewardDialog
{
    int _level;

    public FantacyTravelGameLevelBuffAwardDialog() =>
        (point, message) = ("CollectFantacyTravelGameLevelBuffAwawrd", TravelMsg.LevelBuffChanged);

    public void TestCollectLevelBuffAward(int level) => Show(AwardNodeManager.RewardObjectListToAwardNode(
        DictionaryUtil.GetListValue(Trip.GetNowLevelBuffAward(_level = level), "reward")));

    protected override bool Collect(Action<Dict?> paid, Action failed) =>
        Trip.TestCollectLevelBuffAward(_level, paid, failed);
}
