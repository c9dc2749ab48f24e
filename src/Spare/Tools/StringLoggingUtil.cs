/*
 * Wraps texts in rich-text tags for colour, size, bold and italics, and trims single characters
 * off their ends. The methods are pure and can be nested; the message goes in unescaped, so tags
 * inside it stay active.
 */
using System.Globalization;

namespace Spare.Tools;

public enum Colors
{
    Aqua, Black, Blue, Brown, Cyan, Darkblue, Fuchsia, Green, Grey, Lightblue, Lime, Magenta, Maroon, Navy, Olive,
    Purple, Red, Silver, Teal, White, Yellow,
}

/// <summary>Marks up texts.</summary>
public static class StringLoggingUtil
{
    /// <summary>
    /// The enum's name itself becomes the colour code: Red gives &lt;color=Red&gt;.
    /// </summary>
    public static string Colored(string message, Colors color) => Colored(message, color.ToString());
    public static string Colored(string message, string colorCode) => $"<color={colorCode}>{message}</color>";
    public static string Sized(string message, int size) =>
        string.Create(CultureInfo.InvariantCulture, $"<size={size}>{message}</size>");
    public static string Bold(string message) => $"<b>{message}</b>";
    public static string Italics(string message) => $"<i>{message}</i>";
    /// <summary>
    /// Null and empty come back unchanged, because slicing an empty string would throw; a single
    /// character leaves "".
    /// </summary>
    public static string? RemoveFirstChar(string? str) => string.IsNullOrEmpty(str) ? str : str[1..];
    public static string? RemoveLastChar(string? str) => string.IsNullOrEmpty(str) ? str : str[..^1];
}
