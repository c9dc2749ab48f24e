namespace Game.Features;

/// <summary>What an event knows of the level in play.</summary>
public class IndieGameLevelInfo
{
    /// <summary>What the level pays on top, as a share.</summary>
    public double addition;

    public virtual bool IsDataValid() => true;
}
