namespace Game.Slots.Data;

public interface IResultSelector
{
    /// <summary>The first satisfied entry, highest priority first; an unsatisfied one when none is.</summary>
    IResultSelect CheckCondition();
}
