namespace Game.Actions.Conditions;

/// <summary>One entry of a configured set: what it selects, its rank, and when it applies.</summary>
public class ResultSelect
{
    public const string ConditionUnitTag = "ConditionUnit";

    /// <summary>The outcome of the last check.</summary>
    public bool IsSatisfy;
    public int Priority = -1;
    public string name = "defaultUnit";
    public string Result = "";
    public int Time;
    public ConditionItem? conditionUnit;

    /// <param name="conditionName">The entry's key.</param>
    /// <param name="managerName">The name of the set.</param>
    public virtual void Init(Dict? info, string conditionName, string managerName)
    {
        Result = DictionaryUtil.GetDictStringByKey(info, "Result");
        Priority = DictionaryUtil.GetIntByKey(info, "Priority");
        Time = DictionaryUtil.GetIntByKey(info, "Time");
        name = conditionName;
        IsSatisfy = false;
        conditionUnit = ConditionManager.CreateConditionUnit(DictionaryUtil.GetObject(info, ConditionUnitTag), name);
    }

    /// <summary>An error in the condition is reported and counts as no.</summary>
    public virtual bool CheckSatisfy()
    {
        try
        {
            return IsSatisfy = conditionUnit == null || conditionUnit.IsSatisfy();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{name}:{e}");
            return IsSatisfy = false;
        }
    }
}
