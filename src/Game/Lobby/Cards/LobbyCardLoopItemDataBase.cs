namespace Game.Lobby;

/// <summary>The entries of one form of the list, and how they share its columns.</summary>
public abstract class LobbyCardLoopItemDataBase
{
    /// <summary>The columns between two banners.</summary>
    const int BannerGap = 9;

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
        SpreadBanners();
    }

    /// <summary>Only the first banner stands in front; side by side they would leave no machine in sight.</summary>
    void SpreadBanners()
    {
        var banners = Columns.Where(static column => column[0] is CarouselAdLoopCardScrollItem).Skip(1).ToList();
        Columns.RemoveAll(banners.Contains);
        for (var i = 0; i < banners.Count; i++)
            Columns.Insert(Math.Min((i + 1) * (BannerGap + 1), Columns.Count), banners[i]);
    }

    protected abstract IEnumerable<LoopCardScrollItem> Entries();
}
