/*
 * Shows the clubs as rows, with a tip row after them unless they come from a search. A pull arms
 * the tip and its release calls LoadMore; the wheel calls it at once. The status then goes from
 * WaitLoad through Loaded to None, while the list waits a second, fetches, redraws and shows its
 * success for 0.7 seconds.
 */
using static Events.Clans.BrixaClanRefreshItem;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>The rows of clubs. Pulled up or wheeled beyond its end, the list fetches the next page.</summary>
public sealed class PullToRefreshManager : Component
{
    /// <summary>
    /// TakesPulls relies on the enum's order: WaitLoad and Loaded come after WaitRelease, so no new
    /// pull counts during a load.
    /// </summary>
    Status mLoadingTipStatus;

    public BrixaClanDataSourceMgr source = null!;

    /// <summary>Of the last row, and of the pull that arms it.</summary>
    public float mLoadingTipItemHeight = 175;

    ListView mLoopListView => Get<ListView>()!;

    bool TakesPulls => !source.IsSearch && mLoadingTipStatus <= Status.WaitRelease;

    protected override void Started()
    {
        OnInit();
        mLoopListView.Dragged.Add(_ => OnDragging());
        mLoopListView.DragEnded.Add(_ => OnEndDrag());
        mLoopListView.TurnedOn.Add(turn =>
        {
            if (turn.Y < 0 && TakesPulls) LoadMore();
        });
        Listen(ClanMsg.ClubRemoved, OnInit);
    }

    public void OnInit()
    {
        source.DoRefreshDataSource();
        mLoopListView.ShowRows(source.TotalItemCount, RowAt);
    }

    public void OnSearchFinished()
    {
        source.DoRefreshDataSource(search: true);
        mLoopListView.Fill(source.TotalItemCount, RowAt);
    }

    /// <summary>
    /// The tip row's index is the number of clubs: with 20 clubs, index 20 finds none.
    /// </summary>
    ListRow RowAt(ListView list, int index) => source.mItemDataList.ElementAtOrDefault(index) is { } club
        ? list.RowOf<BrixaClanClubItem>("ClubItem", row => row.SetItemData(club))
        : list.RowOf<BrixaClanRefreshItem>("RefreshItem", UpdateLoadingTip);

    void UpdateLoadingTip(BrixaClanRefreshItem row) => row.Show(mLoadingTipStatus, mLoadingTipItemHeight, TipText);

    /// <summary>
    /// None falls to the last text too, but the row hides its root then.
    /// </summary>
    string TipText => mLoadingTipStatus switch
    {
        Status.WaitRelease => "Release to Refresh",
        Status.WaitLoad => "Loading ...",
        _ => "Refreshed Success",
    };

    void Become(Status status)
    {
        if (Destroyed || status == mLoadingTipStatus) return;
        mLoadingTipStatus = status;
        mLoopListView.Refresh(source.mItemDataList.Count);
    }

    void OnDragging()
    {
        if (!TakesPulls) return;
        // At a height of 175 and a MaxOffset of 1000, an offset of 1175 arms it and 1174 doesn't.
        var armed = mLoopListView.Offset - mLoopListView.MaxOffset >= mLoadingTipItemHeight;
        Become(armed ? Status.WaitRelease : Status.None);
    }

    void OnEndDrag()
    {
        if (mLoadingTipStatus == Status.WaitRelease) LoadMore();
    }

    void LoadMore()
    {
        Become(Status.WaitLoad);
        // A failed fetch goes back to None, or the list would take no further pulls.
        source.RequestRefreshDataList(() =>
            Clan.OnRefreshBrixaClanClubResponse(OnDataSourceRefreshFinished, () => Become(Status.None)));
    }

    void OnDataSourceRefreshFinished()
    {
        if (Destroyed) return;
        Become(Status.Loaded);
        // A search may have finished during the fetch, and its results must stay.
        if (!source.IsSearch) OnInit();
        source.After(0.7, () => Become(Status.None));
    }
}
