namespace Game.Actions.Conditions;

/// <summary>All items hold. The later ones aren't asked once one has failed.</summary>
public sealed class ConditionUnit : ConditionItem
{
    public List<ConditionItem> conditionItems = [];

    public ConditionUnit() { }

    public ConditionUnit(Dict conditions, string owner)
    {
        this.owner = owner;
        foreach (var (key, value) in conditions)
        {
            var item = CreateConditionItem(key, value);
            item.owner = owner;
            conditionItems.Add(item);
        }
    }

    /// <summary>A key that no condition has, or a value it can't take, gives one that never holds.</summary>
    public static ConditionItem CreateConditionItem(string key, object? value)
    {
        if (!ConditionTable.Has(key))
        {
            Missing.Condition(key);
            return new Switch(false);
        }
        try
        {
            return TypeUtil.GetInstanceByName<ConditionItem>(ConditionTable.Prefix, key, value);
        }
        catch (Exception e)
        {
            Missing.Condition($"{key} with this value ({e.Message})");
            return new Switch(false);
        }
    }

    public override bool IsSatisfy() => conditionItems.TrueForAll(static item => item.IsSatisfy());
}
