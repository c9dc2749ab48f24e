/*
 * Asks ConditionManager about one name after another until a preset holds, so an empty list never
 * holds.
 */
namespace Game.Actions.Conditions;

/// <summary>Any of the named presets holds.</summary>
public sealed class UserTag(object? value) : ConditionItem
{
    readonly List<string> mUserTagList = Utilities.StringToListString_1(value as string);

    public override bool IsSatisfy() => mUserTagList.Exists(ConditionManager.Instance.CheckUserConditionIsSatisfy);
}
