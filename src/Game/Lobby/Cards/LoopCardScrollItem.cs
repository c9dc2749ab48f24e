namespace Game.Lobby;

/// <summary>An entry of the lobby's list.</summary>
public abstract class LoopCardScrollItem
{
    /// <summary>Fills a column of its own; others share one.</summary>
    public virtual bool IsTall => true;
}
