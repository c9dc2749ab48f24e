namespace Game.Actions.Conditions;

/// <summary>Makes conditions from configuration and holds the presets that others refer to by name.</summary>
public sealed class ConditionManager
{
    readonly Dictionary<string, ConditionItem> mPresetConditionUnitDict = [];
    readonly HashSet<string> _asking = [];

    ConditionManager() { }

    public static ConditionManager Instance => Singleton<ConditionManager>.getInstance();

    /// <summary>
    /// A dictionary holds when all of its conditions do, a list when any of its dictionaries does. Anything else holds
    /// always.
    /// </summary>
    public static ConditionItem CreateConditionUnit(object? value, string ownerName) => value is List<object?> list
        ? new ConditionUnits { owner = ownerName,
            mConditionUnitList = [.. list.Select(element => Unit(element, ownerName))] }
        : Unit(value, ownerName);

    static ConditionUnit Unit(object? value, string ownerName) =>
        value is Dict conditions ? new(conditions, ownerName) : new() { owner = ownerName };

    /// <summary>Replaces the presets, if the configuration has any.</summary>
    public void Init()
    {
        if (QMConfig.Instant.GetDictionaryValue("UserCondition", "PresetConditionUnitDict") is not { } presets) return;
        mPresetConditionUnitDict.Clear();
        foreach (var (name, value) in presets) mPresetConditionUnitDict[name] = CreateConditionUnit(value, name);
    }

    /// <summary>False for an unknown preset, and for one that is asked about itself.</summary>
    public bool CheckUserConditionIsSatisfy(string tag)
    {
        if (!mPresetConditionUnitDict.TryGetValue(tag, out var preset)) Missing.Condition(tag);
        if (preset == null || !_asking.Add(tag)) return false;
        try
        {
            return preset.IsSatisfy();
        }
        finally
        {
            _asking.Remove(tag);
        }
    }
}
