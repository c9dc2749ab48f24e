using Game.Core;

namespace Game.Slots.Data;

/// <summary>Makes the selection by which a machine's strips follow the player's conditions.</summary>
public interface IConditions
{
    IResultSelector Select(Dict? entries);
}

public interface IResultSelector
{
    /// <summary>The first satisfied entry, highest priority first; an unsatisfied one when none is.</summary>
    IResultSelect CheckCondition();
}

public interface IResultSelect
{
    bool IsSatisfy { get; }

    /// <summary>The name that applies.</summary>
    string Result { get; }
}

/// <summary>Knows no conditions: only entries without any are satisfied.</summary>
public sealed class PlainConditions : IConditions
{
    private static readonly Selector None = new(new Entry(false, ""));

    public IResultSelector Select(Dict? entries) =>
        (entries ?? []).Values.Select(e => e as Dict ?? [])
            .Where(e => !e.ContainsKey("ConditionUnit"))
            .OrderByDescending(e => DictionaryUtil.GetIntValue(e, 0, "Priority"))
            .Select(e => new Selector(new Entry(true, DictionaryUtil.GetStringValue(e, "", "Result"))))
            .FirstOrDefault(None);

    private sealed record Entry(bool IsSatisfy, string Result) : IResultSelect;

    private sealed class Selector(IResultSelect entry) : IResultSelector
    {
        public IResultSelect CheckCondition() => entry;
    }
}
