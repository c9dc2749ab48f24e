using System.Globalization;

namespace Game.Data;

/// <summary>
/// Conversions of loose values. Text that isn't a number raises a <see cref="FormatException"/>;
/// a missing value and a kind that doesn't fit give the default.
/// </summary>
public static partial class Utilities
{
    private const NumberStyles Real = NumberStyles.Float | NumberStyles.AllowThousands;
    private static readonly CultureInfo Plain = CultureInfo.InvariantCulture;

    /// <summary>Real numbers are cut towards zero; of a 64-bit integer the low 32 bits count.</summary>
    public static int CastValueInt(object? o, int defalut = 0) => o switch
    {
        long n => unchecked((int)n),
        int n => n,
        double n => (int)n,
        float n => (int)n,
        string text => int.Parse(text, Plain),
        _ => defalut,
    };

    public static long CastValueLong(object? o, long defalut = 0) => o switch
    {
        long n => n,
        int n => n,
        double n => (long)n,
        float n => (long)n,
        string text => long.Parse(text, Plain),
        _ => defalut,
    };

    public static float CastValueFloat(object? o, float defalut = 0) => o switch
    {
        double n => (float)n,
        long n => n,
        float n => n,
        int n => n,
        string text => float.Parse(text, Real, Plain),
        _ => defalut,
    };

    public static double CastValueDouble(object? o, double defalut = 0) => o switch
    {
        double n => n,
        long n => n,
        float n => n,
        int n => n,
        string text => double.Parse(text, Real, Plain),
        _ => defalut,
    };

    /// <summary>A number counts as true from 1 up; text must read true or false, in any case.</summary>
    public static bool CastValueBool(object? o, bool defaultValue = false) => o switch
    {
        null => defaultValue,
        bool flag => flag,
        int or long or float or double => CastValueInt(o) > 0,
        _ => bool.TryParse(Convert.ToString(o, Plain), out var flag) ? flag : defaultValue,
    };

    /// <summary>
    /// The general conversion: real numbers are rounded (ties to even), values out of range and missing numbers are
    /// errors.
    /// </summary>
    public static T CastValue<T>(object? o)
    {
        if (o is T value) return value;
        if (o == null && default(T) is null) return default!;
        if (o is not IConvertible || !typeof(IConvertible).IsAssignableFrom(typeof(T)))
            throw new InvalidCastException($"{o?.GetType().Name ?? "Nothing"} can't become {typeof(T).Name}.");
        return (T)Convert.ChangeType(o, typeof(T), Plain);
    }

    /// <summary>The double that reads like the float: 0.1f gives 0.1.</summary>
    public static double FloatToDouble(float n) => double.Parse(General(n), Real, Plain);

    /// <summary>Cuts to hundredths.</summary>
    public static double DoubleRoundTwo(double v) => (int)(v * 100) / 100d;

    public static bool IsEqualsFloat(double x, double y) => Math.Abs((float)(x - y)) < float.Epsilon;

    public static float GetInt_IntProgress(int a, int b) => (float)a / b;

    /// <summary>True when the key is present and its value is a T.</summary>
    public static bool TryGetValue<T>(Dict dictionary, string key, out T? value)
    {
        var found = dictionary.TryGetValue(key, out var o) && o is T;
        value = found ? (T)o! : default;
        return found;
    }

    /// <inheritdoc cref="TryGetValue{T}(Dict, string, out T)"/>
    public static bool QMTryGetValue<T>(Dict dictionary, string key, out T? value) =>
        TryGetValue(dictionary, key, out value);

    public static T? GetValueOrDefault<T>(Dict dictionary, string key, bool logWarning = true)
    {
        TryGetValue<T>(dictionary, key, out var value);
        return value;
    }
}
