/*
 * Builds the chest's icon name and label from its rarity, which is empty when the data lacks it.
 */
namespace Events.Travel;

/// <summary>Chests whose rarity stands in the award's extra data.</summary>
public sealed class FantacyTravelGameBoxAward : CounterAward
{
    string Rarity => GetStringFromExtraDataByKey("Type") ?? "";

    public override string GetIconName() => Type + Rarity;
    public override string Type_Short_Label() => Rarity + "Box";

    /// <summary>
    /// Only group3 and group8 keep the plain text; others append the label.
    /// </summary>
    public override string? GetAwardTextGroupText(string group) => group is "group3" or "group8"
        ? base.GetAwardTextGroupText(group) : $"{base.GetAwardTextGroupText(group)} {Type_Short_Label()}";
}
