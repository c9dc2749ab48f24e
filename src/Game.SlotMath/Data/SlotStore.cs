/*
 * Keeps texts and numbers in one dictionary in memory, so a key holds one or the other and the
 * later write wins.
 */
namespace Game.Slots.Data;

/// <summary>Forgets everything at the end.</summary>
public sealed class SlotStore : ISlotStore
{
    private readonly Dictionary<string, object> _values = [];

    /// <summary>
    /// Only informs callers; the setters store values even when it is true.
    /// </summary>
    public bool Forgets { get; init; }

    /// <summary>Texts and numbers.</summary>
    public IReadOnlyDictionary<string, object> Values => _values;

    /// <summary>
    /// A missing key and a key that holds a number both give "".
    /// </summary>
    public string GetStringDecrypt(string key) => _values.GetValueOrDefault(key) as string ?? "";
    public void SetStringEncrypt(string key, string value) => _values[key] = value;
    public long GetLong(string key) => _values.GetValueOrDefault(key) as long? ?? 0;
    public void SetLong(string key, long value) => _values[key] = value;
    public void DeleteKey(string key) => _values.Remove(key);
}
