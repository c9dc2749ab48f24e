namespace Events.Snakes;

/// <summary>One stage of a roll: "step", "jump", "up" or "end", and what the box at its site holds.</summary>
public sealed record SnakeLadderGameTargetSiteData(string type, int targetSite, List<object?>? reward)
{
    public static SnakeLadderGameTargetSiteData Read(Dict stage) =>
        new(DictionaryUtil.GetDictStringByKey(stage, "type"),
        DictionaryUtil.GetIntByKey(stage, "targetSite"), DictionaryUtil.GetListValue(stage, "reward"));

    public AwardNode? GetAwardNode() => AwardNodeManager.RewardObjectListToAwardNode(reward).FirstOrDefault();
}
