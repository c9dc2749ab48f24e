using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>The clubs that the list shows, and the second that a search or a pull takes at least.</summary>
public sealed class BrixaClanDataSourceMgr : Component
{
    Action? mOnSearchFinished;

    public List<BrixaClanClub> mItemDataList { get; private set; } = [];

    /// <summary>Results of a search have no further page.</summary>
    public bool IsSearch { get; private set; }

    public int TotalItemCount => mItemDataList.Count + (IsSearch ? 0 : 1);

    public void DoRefreshDataSource(bool search = false) =>
        (IsSearch, mItemDataList) = (search, [.. search ? Clan.mBrixaClanClubSearchList : Clan.mBrixaClanClubList]);

    public void RequestRefreshDataList(Action onFinished) => this.After(1, onFinished);

    public void RequestSearchDataList(Action onFinished)
    {
        mOnSearchFinished = onFinished;
        this.After(1, () => mOnSearchFinished?.Invoke());
    }

    public void ClearOnSearchFinished() => mOnSearchFinished = null;
}
