namespace Events.Missions.Pass;

/// <summary>A level of the pass, the extra of a time-limited one, or a level of the chest.</summary>
public sealed class MissionChallengeLv(Dict entry)
{
    public int lv { get; } = DictionaryUtil.GetIntByKey(entry, "lv");

    /// <summary>The stars from the level before to this one.</summary>
    public int star { get; } = DictionaryUtil.GetIntByKey(entry, "star");

    public List<object?> Reward(bool paid)
    {
        var reward = DictionaryUtil.GetListValue(entry, paid ? "pReward" : "fReward") ?? [];
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard(reward);
        return reward;
    }
}
