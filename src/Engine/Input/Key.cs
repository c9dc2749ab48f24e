namespace Engine.Input;

/// <summary>Keys that do something. What they write arrives as text.</summary>
public enum Key
{
    None, Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift,

    /// <summary>Also the command key.</summary>
    Control,
    A, C, V, X,
}
