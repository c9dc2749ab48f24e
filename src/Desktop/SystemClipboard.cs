/*
 * Passes clipboard text through Raylib, reading null as an empty string.
 */
using Engine.Input;
using Raylib_cs;

namespace Desktop;

sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
