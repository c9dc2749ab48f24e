namespace Game.Actions.Conditions;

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
