using System.Security.Cryptography;
using System.Text.Json;
using Engine.Objects;

namespace Engine.Storage;

/// <summary>
/// Small values kept on the device: whole numbers, fractions and texts, each read back only as the kind it was written
/// as. Nothing reaches the disk before <see cref="Save"/>.
/// </summary>
public sealed class Preferences
{
    sealed record Sheet(Dictionary<string, int> Ints, Dictionary<string, float> Floats,
        Dictionary<string, string> Texts)
    {
        /// <summary>Of the rest: most wrong bytes leave a file that reads well. Earlier files have none.</summary>
        public string? Digest { get; init; }

        public Sheet Signed() => this with { Digest = Convert.ToHexString(
            SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(this with { Digest = null }))) };
    }

    static readonly JsonSerializerOptions Form = new() { WriteIndented = true };

    readonly string? _file;
    readonly Dictionary<string, object> _values = [];
    bool _changed;

    /// <summary>Values that last as long as the program, for tests and tools.</summary>
    public Preferences() { }

    /// <summary>
    /// An unreadable file is reported and put aside; the one before it takes its place. Without any it starts empty.
    /// </summary>
    public Preferences(string file)
    {
        _file = file;
        if (!Read(file)) Read(Before);
    }

    string Before => _file + ".before";

    bool Read(string file)
    {
        try
        {
            if (!File.Exists(file)) return false;
            var sheet = JsonSerializer.Deserialize<Sheet>(File.ReadAllText(file))
                ?? throw new JsonException("the file is empty");
            if (sheet.Digest != null && sheet != sheet.Signed()) throw new JsonException("the file is damaged");
            foreach (var (key, value) in sheet.Ints ?? []) _values[key] = value;
            foreach (var (key, value) in sheet.Floats ?? []) _values[key] = value;
            foreach (var (key, value) in sheet.Texts ?? []) _values[key] = value ?? "";
            return true;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Stage.Current.Report(e, $"settings in {Path.GetFileName(file)} can't be read");
            if (e is JsonException) Try(() => File.Move(file, file + ".broken", overwrite: true));
            return false;
        }
    }

    public int GetInt(string key, int otherwise = 0) => _values.GetValueOrDefault(key) is int value ? value : otherwise;
    public float GetFloat(string key, float otherwise = 0) =>
        _values.GetValueOrDefault(key) is float value ? value : otherwise;
    public string GetString(string key, string otherwise = "") => _values.GetValueOrDefault(key) as string ?? otherwise;

    public void SetInt(string key, int value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, float.IsFinite(value) ? value : 0);
    public void SetString(string key, string value) => Set(key, value);

    public bool Has(string key) => _values.ContainsKey(key);
    public void Delete(string key) => _changed |= _values.Remove(key);

    public void Clear()
    {
        _changed |= _values.Count > 0;
        _values.Clear();
    }

    /// <summary>
    /// Writes all changes: first beside the old file, then in its place, so that a crash leaves one or the other whole.
    /// </summary>
    /// <returns>
    /// Whether everything is safe on disk; what went wrong is reported, and the next call tries again.
    /// </returns>
    public bool Save()
    {
        if (_file == null || !_changed) return true;
        return Try(() =>
        {
            var sheet = new Sheet(Of<int>(), Of<float>(), Of<string>()).Signed();
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            using (var stream = File.Create(_file + ".new"))
            {
                JsonSerializer.Serialize(stream, sheet, Form);
                stream.Flush(flushToDisk: true);
            }
            if (File.Exists(_file)) File.Replace(_file + ".new", _file, Before);
            else File.Move(_file + ".new", _file);
            _changed = false;
        });
    }

    void Set(string key, object value)
    {
        if (_values.TryGetValue(key, out var old) && old.Equals(value)) return;
        _values[key] = value;
        _changed = true;
    }

    Dictionary<string, T> Of<T>() => _values.Where(v => v.Value is T).OrderBy(v => v.Key, StringComparer.Ordinal)
        .ToDictionary(v => v.Key, v => (T)v.Value);

    bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Stage.Current.Report(e, $"writing settings to {Path.GetFileName(_file)}");
            return false;
        }
    }
}
