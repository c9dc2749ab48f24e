namespace Server.Bonuses;

/// <summary>Looks up what a client says it has drawn.</summary>
internal static class Prizes
{
    /// <summary>The table's own award of the same kind and count.</summary>
    /// <exception cref="Refusal">The table has none.</exception>
    public static Dict Find(IEnumerable<object?> table, Dict won) => table
        .Select(static entry => DictionaryUtil.GetDictionaryValue(entry as Dict, "Value"))
        .FirstOrDefault(award =>
            DictionaryUtil.GetDictStringByKey(award, "Type") == DictionaryUtil.GetDictStringByKey(won, "Type")
            && DictionaryUtil.GetDoubleByKey(award, "Count") == DictionaryUtil.GetDoubleByKey(won, "Count"))
        ?? throw new Refusal("No such prize");
}
