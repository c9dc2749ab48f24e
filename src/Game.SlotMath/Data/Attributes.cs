using System.Globalization;

namespace Game.Slots.Data;

/// <summary>
/// Reads the free attributes of symbols and pay rules. The default stands for what is missing; what is there is
/// converted, and gives 0, false or its text when it is of another kind.
/// </summary>
internal static class Attributes
{
    public static int Int(Dict? info, string name, int missing) =>
        Has(info, name, out var value) ? Utilities.CastValueInt(value) : missing;
    public static float Float(Dict? info, string name, float missing) =>
        Has(info, name, out var value) ? Utilities.CastValueFloat(value) : missing;
    public static bool Bool(Dict? info, string name, bool missing) =>
        Has(info, name, out var value) ? Utilities.CastValueBool(value) : missing;

    public static string Text(Dict? info, string name, string missing) =>
        Has(info, name, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" : missing;

    private static bool Has(Dict? info, string name, out object? value)
    {
        value = null;
        return info != null && info.TryGetValue(name, out value);
    }
}
