using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine.Storage;

namespace Game.Core;

/// <summary>
/// The device's store. In its enciphered forms keys and values can't be read in the file; the same key text always
/// gives the same stored key. Writes reach the disk with <see cref="Save"/>.
/// </summary>
public static class SharedPrefs
{
    static Preferences Store => Stage.Current.Service(static () =>
        Device.Current.DataPath == ""
            ? new Preferences() : new Preferences(Path.Combine(Device.Current.DataPath, "preferences.json")));

    static string Key => QuillmoreSettings.StoreKey;

    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Store.GetFloat(key, defaultValue);
    public static string GetString(string key, string defaultValue = "") => Store.GetString(key, defaultValue);

    /// <summary>Kept as text; an entry written by <see cref="SetInt"/> reads as missing.</summary>
    public static long GetLong(string key, long defaultValue = 0) =>
        long.TryParse(Store.GetString(key, ""), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture,
            out var value) ? value : defaultValue;

    public static void SetInt(string key, int value) => Store.SetInt(key, value);
    public static void SetFloat(string key, float value) => Store.SetFloat(key, value);
    public static void SetString(string key, string value) => Store.SetString(key, value);
    public static void SetLong(string key, long value) =>
        Store.SetString(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Null removes the entry.</summary>
    public static void SetStringEncrypt(string key, string? value)
    {
        if (value == null) DeleteKeyEncrypt(key);
        else Store.SetString(Cipher(key), Cipher(value));
    }

    /// <summary>An entry that can't be read counts as missing, and is reported.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetStringDecrypt(string key, string? defaultValue = "")
    {
        var stored = Store.GetString(Cipher(key), "");
        if (stored == "") return defaultValue;
        try
        {
            return DESUtil.Decrypt(stored, Key);
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"Stored value {key}:{e.Message}");
            return defaultValue;
        }
    }

    public static bool HasKey(string key) => Store.Has(key);
    public static void DeleteKey(string key) => Store.Delete(key);
    public static bool HasKeyEncrypt(string key) => Store.Has(Cipher(key));
    public static void DeleteKeyEncrypt(string key) => Store.Delete(Cipher(key));
    public static void DeleteAll() => Store.Clear();
    public static void Save() => Store.Save();

    /// <summary>A record by its public members; a new one when nothing readable is stored.</summary>
    public static T Load<T>(string key) where T : new() => Read<T>(key, GetString(key));

    /// <inheritdoc cref="Load"/>
    public static T LoadDecrypt<T>(string key) where T : new() => Read<T>(key, GetStringDecrypt(key));

    public static void Set<T>(string key, T value) => SetString(key, Json.Write(value));
    public static void SetEncrypt<T>(string key, T value) => SetStringEncrypt(key, Json.Write(value));

    static T Read<T>(string key, string text) where T : new()
    {
        try
        {
            return text == "" ? new T() : Json.ToObject<T>(text) ?? new T();
        }
        catch (Exception e)
            when (e is System.Text.Json.JsonException or FormatException or OverflowException or NotSupportedException)
        {
            CloudReport.LogCodeException($"Stored record {key}:{e.Message}");
            return new T();
        }
    }

    static string Cipher(string text) => DESUtil.Encrypt(text, Key);
}
