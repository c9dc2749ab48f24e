using Game.Actions.Awards;
using Game.Shop;

namespace Game.Features;

/// <summary>
/// The scheme of most events: what is the same for all players stands in the configuration, the player's state comes in
/// replies, and the two are read as one section in which the reply wins.
/// </summary>
public abstract class IndieGame_2021 : IndieGameBase
{
    public const string NodeAward_Key = "NodeAward";

    protected List<object?>? mFinalAwardList = [];

    /// <summary>From 1.</summary>
    public int mNowLevel;

    public override void OnLevelUpMag()
    {
        if (!IsUnlock) base.OnLevelUpMag();
    }

    public override void UpdateStatus() => AskStatus(reply =>
    {
        if (ParseIndieGameBaseData_Try_Catch(reply) != null) IndieGameUpdateStatusResponseMsg();
    });

    public virtual void IndieGameUpdateStatusResponseMsg() { }

    /// <summary>Where the player has turned the start notice off. It is on again for the next round.</summary>
    protected virtual string? StartPreference => null;

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        var section = ParseRunning(reply);
        if (section == null && StartPreference is { } key)
        {
            SharedPrefs.DeleteKey(key);
            SharedPrefs.DeleteKey(InvitesKey);
        }
        return section;
    }

    Dict? ParseRunning(Dict? reply)
    {
        if (Section(QMConfig.Instant.Data, GetIndieGame_Key()) is not { } template) return null;
        if (IsPast(template))
        {
            Shut("it has ended");
            return null;
        }
        IsRequesting = false;
        if (!IsUpdateStatusing) ParseIndieGameTemplateData(template);
        if (RefreshScore(reply) is not { } section)
        {
            // A player below the limit has no state yet, and sees the locked button.
            if (!IsUnlock && !CheckLimitLevel()) Shut("the server sent no state");
            return null;
        }
        foreach (var (key, value) in template) section.TryAdd(key, value);
        if (!IsGameValid() || CheckLimitLevel()) return section;
        ParseIndieGameDashTask(reply);
        InitIndieGameServerData(section);
        RefreshIndieGameServerData(section);
        ParseLevelAward(section);
        ParsemFinalAward(section);
        IsUnlock = true;
        AwardNodeManager.Instance.SetIndieGameWildCard(GetIndieGameNormalCard_Key());
        return section;
    }

    public virtual void ParseIndieGameTemplateData(Dict template)
    {
        levelLimit = DictionaryUtil.GetIntByKey(template, "levelLimit", -1);
        SetBundleName_And_CheckLoadBundle(template);
        PaymentManager.GetInstance.AddSkus(template);
        SpinCardMaxCount = DictionaryUtil.GetIntByKey(template, "SpinMax", 26);
        CheckCreateEvent(template);
        CheckPendant(template);
    }

    public virtual void ParseLevelAward(Dict section) => mLevelAwardObjsList =
        DictionaryUtil.GetListValue(section, LevelAward_Key) ?? DictionaryUtil.GetListValue(section, "reward")
            ?? mLevelAwardObjsList;

    public virtual void ParsemFinalAward(Dict section) =>
        mFinalAwardList = DictionaryUtil.GetListValue(section, FinalAward_Key);

    /// <param name="reply">The whole of it.</param>
    public virtual void ParseIndieGameDashTask(Dict? reply) => Dash.Read(reply);

    /// <summary>The present level's coins come raised by the addition.</summary>
    public virtual List<AwardNode> GetLevelAwardNodeListByIndex(int levelIndex, bool sort = true)
    {
        var awards = AwardNodeManager.RewardObjectListToAwardNode(
            mLevelAwardObjsList.ElementAtOrDefault(levelIndex) as List<object?>, sort);
        if (levelIndex + 1 == mNowLevel
            && AwardNodeManager.GetAwardNodeFromRewardListByType(awards, "HCoins") is { } coins)
            coins.mCountMultiplier = addition + 1;
        return awards;
    }

    /// <param name="order">From 1.</param>
    public List<AwardNode>? GetmLevelAwardListNodeByOrder(int order) =>
        order >= 1 && order <= GetLevelCount() ? GetLevelAwardNodeListByIndex(order - 1, false) : null;

    public List<AwardNode>? GetNowLevelAwardListNode() => GetmLevelAwardListNodeByOrder(mNowLevel);
    public List<AwardNode> GetFinalAwardList() => AwardNodeManager.RewardObjectListToAwardNode(mFinalAwardList);
    public int GetLevelCount() => mLevelAwardObjsList.Count;

    public string StringFormat_Add_Value(long value) => FormattableString.Invariant($"+{value}");
    public string StringFormat_Add_Value(string value) => "+" + value;
}
