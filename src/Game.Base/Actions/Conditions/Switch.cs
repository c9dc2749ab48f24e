namespace Game.Actions.Conditions;

/// <summary>Holds when it is configured true and its test, if it has one, holds too.</summary>
public class Switch(object? value, Func<bool>? test = null) : ConditionItem
{
    protected readonly bool trigger = Utilities.CastValueBool(value);

    public override bool IsSatisfy() => trigger && CompareData();

    protected virtual bool CompareData() => test == null || test();
}
