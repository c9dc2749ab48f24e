namespace Game.Lobby;

/// <summary>A column of the list.</summary>
public abstract class LoopCardScrollItemUI : Component
{
    public abstract void RefreshUI(LoopCardScrollItem[] entries, int index);
}
