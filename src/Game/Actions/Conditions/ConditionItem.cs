namespace Game.Actions.Conditions;

/// <summary>One configured test of the game's state, read afresh each time it is asked.</summary>
public abstract class ConditionItem
{
    /// <summary>The name of what the condition belongs to; some kinds count by it.</summary>
    public string owner = "";

    public abstract bool IsSatisfy();
}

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
        if (!TypeUtil.IsRegistered(ConditionTable.Prefix + key)) return new Switch(false);
        try
        {
            return TypeUtil.GetInstanceByName<ConditionItem>(ConditionTable.Prefix, key, value);
        }
        catch (Exception)
        {
            return new Switch(false);
        }
    }

    public override bool IsSatisfy() => conditionItems.TrueForAll(static item => item.IsSatisfy());
}

/// <summary>Any unit holds, or there is none.</summary>
public sealed class ConditionUnits : ConditionItem
{
    public List<ConditionUnit> mConditionUnitList = [];

    public override bool IsSatisfy() => mConditionUnitList.Count == 0 || mConditionUnitList.Exists(static unit => unit.IsSatisfy());
}
