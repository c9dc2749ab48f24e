using System.Diagnostics.CodeAnalysis;

namespace Game.Slots.Runtime;

/// <summary>For types that screens write as text: a wrong text is a false, not an error.</summary>
static class Parsing
{
    public static bool Try<T>(string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out T result) where T
        : class, IParsable<T>
    {
        try
        {
            result = T.Parse(s ?? "", provider);
            return true;
        }
        catch (FormatException)
        {
            result = null;
            return false;
        }
    }
}
