namespace Engine.Input;

public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>Keeps copied text within the game.</summary>
public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
