namespace Engine.Input;

/// <summary>Keeps copied text within the game.</summary>
public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
