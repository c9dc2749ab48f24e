namespace Events.Missions.Pass;

/// <summary>The player's place on the pass, as a reply has it.</summary>
public sealed class PlayerMissionChallengeLv(Dict? record)
{
    public readonly int lv = DictionaryUtil.GetIntByKey(record, "lv");
    public readonly int star = DictionaryUtil.GetIntByKey(record, "star");
    public readonly bool buyUnlock = DictionaryUtil.GetBoolByKey(record, "buyUnlock");
    public readonly int limitLv = DictionaryUtil.GetIntByKey(record, "limitLv");
    public readonly long limitDateTime = DictionaryUtil.GetLongByKey(record, "limitDateTime");
    public readonly List<int> doneLimitLvList = MissionViews.Numbers(record, "doneLimitLvList");

    /// <summary>Places, from 0, of the levels whose reward has been collected.</summary>
    public readonly List<int> fReward = MissionViews.Numbers(record, "fReward"),
        pReward = MissionViews.Numbers(record, "pReward");

    public readonly List<long> hourlyBonusList = DictionaryUtil.GetListValue(record, "hourlyBonusList")
        ?.ConvertAll(static coins => Utilities.CastValueLong(coins)) ?? [];
}

/// <summary>The chest behind the track; its level is -1 until the track is finished.</summary>
public sealed class PlayerMissionChest(Dict? record)
{
    public readonly int lv = DictionaryUtil.GetIntByKey(record, "lv", -1);
    public readonly int star = DictionaryUtil.GetIntByKey(record, "star");
    public readonly long reward = DictionaryUtil.GetLongByKey(record, "reward");
}
