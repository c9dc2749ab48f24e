namespace Game.Lobby;

/// <summary>The entries of one form of the list, and how they share its columns.</summary>
public abstract class LobbyCardLoopItemDataBase
{
    public List<LoopCardScrollItem> mLoopCardScrollItem { get; } = [];

    /// <summary>One tall entry each, or up to two others, one above the other.</summary>
    public List<LoopCardScrollItem[]> Columns { get; } = [];

    public void InitLoopCardScrollItem()
    {
        mLoopCardScrollItem.Clear();
        mLoopCardScrollItem.AddRange(Entries());
        Columns.Clear();
        var open = -1;
        foreach (var entry in mLoopCardScrollItem)
        {
            if (!entry.IsTall && open >= 0)
            {
                Columns[open] = [Columns[open][0], entry];
                open = -1;
                continue;
            }
            if (!entry.IsTall) open = Columns.Count;
            Columns.Add([entry]);
        }
    }

    protected abstract IEnumerable<LoopCardScrollItem> Entries();
}
