namespace Spare.Tools;

/// <summary>One entry of a section. Kinds of entries say when they can be used.</summary>
public class ConfigDictDataBase(string key, Dict? dataNodeDict)
{
    public string Key => key;
    protected Dict? Entry => dataNodeDict;

    public virtual bool IsValid() => false;
}

/// <summary>Keeps the usable entries of one section of the configuration by their keys.</summary>
public class ConfigDictDataHandler
{
    protected readonly Dictionary<string, ConfigDictDataBase> mKeyConfigDictDataDict = [];

    /// <summary>Without such a section the entries stay as they are.</summary>
    public virtual void ParseConfigData(string DataNodeName)
    {
        if (QMConfig.Instant.GetDictionaryValue(DataNodeName) is not { } section) return;
        mKeyConfigDictDataDict.Clear();
        foreach (var (key, value) in section) AddSingleConfigData(key, value as Dict);
    }

    public virtual void AddSingleConfigData(string key, Dict? dataNodeDict)
    {
        if (Create(key, dataNodeDict) is var entry && entry.IsValid()) mKeyConfigDictDataDict[key] = entry;
    }

    public ConfigDictDataBase? Get_ConfigDictData_ByKey(string? strKey) =>
        string.IsNullOrEmpty(strKey) ? null : mKeyConfigDictDataDict.GetValueOrDefault(strKey);

    protected virtual ConfigDictDataBase Create(string key, Dict? dataNodeDict) => new(key, dataNodeDict);
}
