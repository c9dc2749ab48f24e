namespace Game.Actions.Conditions;

/// <summary>A configured set, highest priority first, equal ones in the order of the configuration.</summary>
public class SelectManager<T> where T : ResultSelect, new()
{
    public string name { get; }
    public List<T> resultSelects { get; private set; } = [];

    /// <summary>An entry that can't be read is reported and left out.</summary>
    public SelectManager(Dict? dataDict, string name)
    {
        this.name = name;
        foreach (var (key, value) in dataDict ?? [])
        {
            try
            {
                var entry = new T();
                entry.Init(value as Dict, key, name);
                resultSelects.Add(entry);
            }
            catch (Exception e)
            {
                CloudReport.LogCodeException($"{name}/{key}:{e}");
            }
        }
        Sort();
    }

    public void Sort() => resultSelects = [.. resultSelects.OrderByDescending(static entry => entry.Priority)];

    /// <summary>The first entry that applies; with none, an empty one that isn't satisfied.</summary>
    public ResultSelect CheckCondition()
    {
        foreach (var entry in resultSelects)
        {
            entry.CheckSatisfy();
            if (entry.IsSatisfy) return entry;
        }
        return new ResultSelect();
    }
}
