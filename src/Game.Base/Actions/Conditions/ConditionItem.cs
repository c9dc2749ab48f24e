namespace Game.Actions.Conditions;

/// <summary>One configured test of the game's state, read afresh each time it is asked.</summary>
public abstract class ConditionItem
{
    /// <summary>The name of what the condition belongs to; some kinds count by it.</summary>
    public string owner = "";

    public abstract bool IsSatisfy();
}
