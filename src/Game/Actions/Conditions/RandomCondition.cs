/*
 * Reads two weights once, then tests a fresh draw against the first.
 */
namespace Game.Actions.Conditions;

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

    /// <summary>
    /// For "1,3" the draw is 0 to 3 and only 0 passes.
    /// </summary>
    public override bool IsSatisfy() => total > 0 && Stage.Current.Random.Next(total) < region[0];
}
