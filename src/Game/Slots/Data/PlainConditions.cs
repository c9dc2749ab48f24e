/*
 * Settles the choice once, when Select runs; the selector it returns only hands back that entry.
 */
namespace Game.Slots.Data;

/// <summary>Knows no conditions: only entries without any are satisfied.</summary>
public sealed class PlainConditions : IConditions
{
    /// <summary>
    /// Can be shared between calls because nothing in it changes.
    /// </summary>
    private static readonly Selector None = new(new Entry(false, ""));

    /// <summary>
    /// The sort is stable: of priorities 1, 5, 5 the earlier 5 wins. A value that isn't a Dict
    /// counts as unconditional.
    /// </summary>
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
