/*
 * Reads one milestone from its configuration entry, with title and description from a separate
 * text table; values are looked up afresh on each access.
 */
namespace Events.Missions.Growth;

/// <summary>A milestone of the growth path: it announces a feature, or gives awards.</summary>
public sealed class GrowthTask(int level, Dict entry, Dict? texts)
{
    public int Level => level;
    public bool mIsFeature => DictionaryUtil.GetBoolByKey(entry, "Feature");
    public string mType => DictionaryUtil.GetDictStringByKey(entry, "Type");
    public string mTitle => DictionaryUtil.GetDictStringByKey(texts, "Title");
    public string mDesc => DictionaryUtil.GetDictStringByKey(texts, "Desc");

    public string Picture =>
        (mIsFeature ? TypeUtil.LoadFeatureIconByName(mType) : Awards().FirstOrDefault()?.Picture) ?? "gift";

    /// <summary>
    /// An entry without RewardList is itself taken as the single reward; a feature yields an empty
    /// list.
    /// </summary>
    public List<AwardNode> Awards() => mIsFeature ? []
        : AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(entry, "RewardList") ?? [entry]);
}
