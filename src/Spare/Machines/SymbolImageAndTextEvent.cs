namespace Spare.Machines;

/// <summary>Pictures that an animation swaps in when the symbol pays.</summary>
public sealed class SymbolImageAndTextEvent : Component
{
    /// <summary>Pictures by index.</summary>
    public List<string> sprites = [];

    public List<Image> rawImages = [], lineImages = [];
}
