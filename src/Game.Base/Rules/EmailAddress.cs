using System.Text.RegularExpressions;

namespace Game.Rules;

public static partial class EmailAddress
{
    public static bool IsValid(string text) => text.Length <= 254 && Address().IsMatch(text);

    // A label of the domain is one run of characters: two runs that overlap would take for ever on a long wrong
    // address.
    [GeneratedRegex("""^(?(")(".+?(?<!\\)"@)|"""
        + """(([0-9a-zA-Z]((\.(?!\.))|[-!#\$%&'\*\+/=\?\^`\{\}\|~\w])*)(?<=[0-9a-zA-Z])@))"""
        + """(?(\[)(\[(\d{1,3}\.){3}\d{1,3}\])|(([0-9a-zA-Z][-\w]*\.)+[a-z0-9A-Z][\-a-z0-9A-Z]{0,22}[a-z0-9A-Z]))$""")]
    private static partial Regex Address();
}
