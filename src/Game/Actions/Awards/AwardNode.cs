namespace Game.Actions.Awards;

/// <summary>
/// One entry of a reward as the player is to see it: kind, amount, texts, icon. It credits nothing. Kinds that differ
/// have a class of their own.
/// </summary>
public class AwardNode
{
    protected const string AwardTexts = "AwardTexts";

    public int Priority;
    public string Type = "";

    /// <summary>In the kind's unit: coins, pieces, minutes, days or a share.</summary>
    public double Count;
    public float Weight;
    public Dict? ExtraData;

    /// <summary>Set by features that show the prize raised.</summary>
    public double mCountMultiplier = 1;

    /// <summary>Its row of the table, if it has one.</summary>
    internal AwardKind? Kind { get; set; }

    /// <summary>The player gets something of it now.</summary>
    public bool IsEarned => Kind?.IsEarned() != false;

    /// <summary>Never empty: a kind without a picture shows a gift.</summary>
    public string Picture => LoadAwardIconByName(GetIconName(), "AwardIcon")
        ?? TypeUtil.LoadAwardIconByName(Type) ?? TypeUtil.VipLevelIconByName(GetIconName()) ?? "bonus";

    /// <summary>How much it is, shortly and in capitals; the bare number where the group has no text for it.</summary>
    public string Caption(string group = "group7") =>
        (GetAwardTextGroupText1(group) ?? Utilities.AbbreviateNumberWithOneF(GetCount())).ToUpperInvariant();

    public virtual void RefreshData(Dict awardDict)
    {
        Type = DictionaryUtil.GetDictStringByKey(awardDict, "Type");
        Count = DictionaryUtil.GetDoubleByKey(awardDict, "Count");
        Weight = DictionaryUtil.GetFloatByKey(awardDict, "Weight");
        ExtraData = DictionaryUtil.GetDictionaryValue(awardDict, "ExtraData");
        Priority = AwardNodeManager.Instance.GetAwardConfigPriority(Type,
            DictionaryUtil.GetIntByKey(awardDict, "Priority"));
    }

    /// <summary>Factor on the icon's scale.</summary>
    public virtual float GetAwardIconExtraScale() => Kind?.IconScale ?? 1;

    /// <summary>The icon's name on boards.</summary>
    public virtual string GetType2() => Type;
    public virtual string GetIconName() => Type;

    /// <summary>A caption under the item.</summary>
    public virtual string GetLabel() => "";
    public virtual string Type_Short_Label() => Kind?.Name ?? Type;

    /// <summary>The short label as players read it: "DoubleXp" as "Double XP".</summary>
    public string InWords()
    {
        var name = Type_Short_Label();
        return string.Concat(name.Select((c, i) => Begins(i) ? " " + c : c.ToString())).Replace("Vip", "VIP")
            .Replace("Xp", "XP");

        bool Begins(int i) => i > 0 && name[i - 1] is not (' ' or '&') && char.IsUpper(name[i])
            && (char.IsLower(name[i - 1]) || i + 1 < name.Length && char.IsLower(name[i + 1]));
    }

    public virtual double GetCount() =>
        mCountMultiplier == 1 ? Count : CoinAwards.Raise(Count, mCountMultiplier);

    /// <summary>Whether the player can already receive this kind.</summary>
    public virtual bool IsUnlock() => true;
    public virtual int UnlockLevel() => 0;
    public virtual string GetLockText() => "";

    /// <summary>Seconds by which a prize dialog holds this item back.</summary>
    public virtual float GetDelayTime() => 0;

    /// <summary>The text that screens of this group show, "group1" to "group8"; null when none is configured.</summary>
    public virtual string? GetAwardTextGroupText(string group) =>
        Written(group, Utilities.ThousandSeparatorNumber(GetCountInLongType()));

    /// <summary>An amount in the group's format; null when there is none.</summary>
    protected string? Written(string group, string amount) =>
        GetAwardTextGroupTextFormat(group) is { Length: > 0 } format
        ? format.Replace("{0}", amount, StringComparison.Ordinal)
        : null;

    public virtual string? GetAwardTextGroupText1(string group) => GetAwardTextGroupText(group);
    public virtual string GetAwardDuration(string durationFormat) => "";
    public virtual bool HasDuration() => false;

    public virtual string GetAwardTextGroupTextFormat(string group) =>
        Type == "" || group == "" ? "" : QMConfig.Instant.GetStringValue(Kind?.Format ?? "", AwardTexts, group, Type);

    /// <summary>Currencies and boosters: left out of composed picture names.</summary>
    public virtual bool IsReward() => Kind?.IsReward ?? false;
    public virtual bool HasIcon() => Kind?.HasIcon ?? true;

    /// <summary>Whether the dialog after a purchase lists it.</summary>
    public virtual bool IsShowPurChase() => Kind?.IsShowPurChase ?? true;

    /// <summary>
    /// Screens of this kind's own in rows of goods and in purchase results; null takes the common one.
    /// </summary>
    public virtual string? GetGoodsIconUIPrefab() => null;
    public virtual string? GetGoodsMoreUIPrefab() => null;
    public virtual string? GetPurchaseItemUIPrefab() => null;
    public virtual string? GetAwardPrefab() => null;

    /// <summary>A picture's name, from the given folder or from that of all awards.</summary>
    public virtual string? LoadAwardIconByName(string iconName, string resourcePath) =>
        TypeUtil.LoadAwardIconByName(iconName, resourcePath);

    public long GetCountInLongType() => (long)GetCount();
    public int GetCountInIntType() => (int)GetCount();
    public int GetIntFromExtraDataByKey(string key) => DictionaryUtil.GetIntByKey(ExtraData, key);
    public string? GetStringFromExtraDataByKey(string key) => DictionaryUtil.GetObject(ExtraData, key) as string;
    public bool CheckTypeByKey(string key) => key != "" && Type == key;
    public bool CheckTypeContainsKey(string key) => key != "" && Type.Contains(key, StringComparison.Ordinal);
}
