namespace Game.Actions.Conditions;

/// <summary>Any unit holds, or there is none.</summary>
public sealed class ConditionUnits : ConditionItem
{
    public List<ConditionUnit> mConditionUnitList = [];

    public override bool IsSatisfy() =>
        mConditionUnitList.Count == 0 || mConditionUnitList.Exists(static unit => unit.IsSatisfy());
}
