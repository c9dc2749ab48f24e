namespace Game.Actions.Conditions;

/// <summary>Holds when it is configured true and its test, if it has one, holds too.</summary>
public class Switch(object? value, Func<bool>? test = null) : ConditionItem
{
    protected readonly bool trigger = Utilities.CastValueBool(value);

    public override bool IsSatisfy() => trigger && CompareData();

    protected virtual bool CompareData() => test == null || test();
}

/// <summary>Holds while a measure lies between the two configured bounds, both included.</summary>
public class Region : ConditionItem
{
    protected readonly List<float> region;
    readonly Func<float> _measure;

    /// <param name="value">"low,high"</param>
    public Region(object? value, Func<float>? measure = null)
    {
        region = Utilities.StringToListFloat((string)value!);
        _measure = measure ?? (static () => -1000);
    }

    public override bool IsSatisfy() => CompareData() is var measure && region[0] <= measure && measure <= region[1];

    protected virtual float CompareData() => _measure();
}

/// <summary>Drawn anew each time: "1,3" holds once in four.</summary>
public sealed class RandomCondition : ConditionItem
{
    readonly List<int> region;
    readonly int total;

    public RandomCondition(object? value)
    {
        region = Utilities.CommaSeparateToListInt((string)value!);
        total = region[0] + region[1];
    }

    public override bool IsSatisfy() => total > 0 && Stage.Current.Random.Next(total) < region[0];
}

/// <summary>Any of the named presets holds.</summary>
public sealed class UserTag(object? value) : ConditionItem
{
    readonly List<string> mUserTagList = Utilities.StringToListString_1(value as string);

    public override bool IsSatisfy() => mUserTagList.Exists(ConditionManager.Instance.CheckUserConditionIsSatisfy);
}
