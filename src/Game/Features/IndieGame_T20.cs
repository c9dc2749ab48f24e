/*
 * Adds a list of awards per level to an event that lives by the reply alone, and answers questions
 * about progress, coins and boosters from it. The override of ParseRoundInfo fills the list before
 * the base class asks IsGameValid, which depends on it. LevelIndex and level parameters count from
 * 1, list indexes from 0.
 */
using System.Globalization;
using Game.Actions.Awards;

namespace Game.Features;

/// <summary>An event from the reply alone, with coins and a booster for each of its levels.</summary>
public abstract class IndieGame_T20 : IndieGameBase_T0
{
    public const string LevelRewardList_Key = "LevelAward";

    /// <summary>The awards of level 1, 2 and so on.</summary>
    public List<List<AwardNode>> LevelAwardNodesList { get; } = [];

    /// <summary>
    /// One level without awards makes the event invalid; an empty list of levels passes this part.
    /// </summary>
    public override bool IsGameValid() =>
        LevelAwardNodesList.TrueForAll(static level => level.Count > 0) && base.IsGameValid();

    public override Dict? ParseRoundInfo(Dict? reply)
    {
        var section = base.ParseRoundInfo(reply);
        // A reply without "reward" keeps the levels read earlier.
        if (DictionaryUtil.GetListValue(section, "reward") is not { } levels) return section;
        LevelAwardNodesList.Clear();
        LevelAwardNodesList.AddRange(levels.Select(static level =>
            AwardNodeManager.RewardObjectListToAwardNode(level as List<object?>)));
        return section;
    }

    public int GetLevelCount() => LevelAwardNodesList.Count;
    /// <summary>
    /// The cast comes before the division: level 3 of 20 gives 0.15, not 0.
    /// </summary>
    public float GetLevelProgress() => GetLevelCount() == 0 ? 0 : (float)LevelIndex / GetLevelCount();
    public string GetLevelProgressText() =>
        GetLevelCount() == 0 ? "" : FormattableString.Invariant($"{LevelIndex}/{GetLevelCount()}");

    public AwardNode? GetLevelCoinsNodeByIndex(int index) =>
        AwardNodeManager.GetAwardNodeFromRewardListByType(LevelAwardNodesList.ElementAtOrDefault(index), "Coins");

    public virtual string GetLevelCoinsTextByIndex(int index, string? format = null)
    {
        if (GetLevelCoinsNodeByIndex(index) is not { } node) return "";
        // Already text when it meets the format, so a numeric specifier such as {0:N0} changes
        // nothing.
        var coins = Utilities.ThousandSeparatorNumber(node.GetCountInLongType());
        return Utilities.SpriteAssetFontSettlement4(string.IsNullOrEmpty(format)
            ? coins : string.Format(CultureInfo.InvariantCulture, format, coins));
    }

    public string GetNowLevelCoinsText(string? format = null) => GetLevelCoinsTextByIndex(LevelIndex - 1, format);
    public string GetLastLevelCoinsText() => GetLevelCoinsTextByIndex(GetLevelCount() - 1);

    /// <param name="level">From 1.</param>
    public AwardNode? GetLevelBuffNodeByLevel(int level, Action<AwardNode>? callback = null)
    {
        // Takes the first award that isn't coins. Level 0 looks up index -1 and gives null, as
        // happens for the last level of an empty list.
        var buff = LevelAwardNodesList.ElementAtOrDefault(level - 1)?.Find(static node => node.Type != "Coins");
        if (buff != null) callback?.Invoke(buff);
        return buff;
    }

    public AwardNode? GetLastLevelBuffNode() => GetLevelBuffNodeByLevel(GetLevelCount());
}
