/*
 * Keeps values by key in memory, in one dictionary that all the types share. A getter returns its
 * default when the key is absent or holds another type: after SetInt("a", 1), GetFloat("a", 2)
 * gives 2, though Has("a") is true.
 */
namespace Game.Core;

sealed class Preferences
{
    readonly Dictionary<string, object> _values = [];
    public int GetInt(string key, int otherwise = 0) => _values.GetValueOrDefault(key) is int v ? v : otherwise;
    public float GetFloat(string key, float otherwise = 0) => _values.GetValueOrDefault(key) is float v ? v : otherwise;
    public string GetString(string key, string otherwise = "") => _values.GetValueOrDefault(key) as string ?? otherwise;
    public void SetInt(string key, int value) => _values[key] = value;
    public void SetFloat(string key, float value) => _values[key] = value;
    public void SetString(string key, string value) => _values[key] = value;
    public bool Has(string key) => _values.ContainsKey(key);
    public void Delete(string key) => _values.Remove(key);
    public void Clear() => _values.Clear();
    public void Save() { }
}
