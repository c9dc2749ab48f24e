namespace Game.Slots.Runtime;

/// <summary>Beside a machine's <see cref="ReelsAnimation"/>: the pictures of its pay lines, taken in turn.</summary>
public sealed class AwardLineTexture : Component
{
    public List<string> LineTextureList = [];
}
