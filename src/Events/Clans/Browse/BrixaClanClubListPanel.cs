/*
 * Runs the search and shows one of three panels: waiting, clubs or nothing found. A search asks
 * the server, then waits out the second of BrixaClanDataSourceMgr before OnDataSearchFinished
 * shows the result. Emptying the input brings back the normal list.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>The list of clubs with its search.</summary>
public sealed class BrixaClanClubListPanel : Component
{
    const string Waiting = "WaitSearchPanel", Clubs = "ClubList", NotFound = "NotFoundPanel";

    [Child("ContentPanel/ClubList")] PullToRefreshManager pullToRefresh = null!;
    [Child("ContentPanel/SearchInput")] InputField inputField = null!;

    BrixaClanDataSourceMgr Source => Get<BrixaClanDataSourceMgr>()!;

    protected override void Created()
    {
        Node.OnTap("ContentPanel/BtnSearch", OnBtnSearchClick);
        inputField.Submitted.Add(_ => OnBtnSearchClick());
        inputField.Changed.Add(OnInputValueChanged);
    }

    void OnBtnSearchClick()
    {
        if (inputField.Text == "") inputField.Focus();
        // The visible waiting panel marks a search that is still running, so no second one starts.
        if (inputField.Text == "" || Node.Find("ContentPanel/" + Waiting)!.ActiveSelf) return;
        ShowOnly(Waiting);
        Clan.OnSearchBrixaClanClubResponse(inputField.Text, () =>
        {
            // The input may have been emptied before the answer came, and then the normal list is
            // already back.
            if (!Destroyed && inputField.Text != "") Source.RequestSearchDataList(OnDataSearchFinished);
        }, () => ShowOnly(Clubs));
    }

    void OnDataSearchFinished()
    {
        ShowOnly(Clan.mBrixaClanClubSearchList.Count == 0 ? NotFound : Clubs);
        if (Clan.mBrixaClanClubSearchList.Count > 0) pullToRefresh.OnSearchFinished();
    }

    void OnInputValueChanged(string text)
    {
        if (text != "") return;
        // Without this, a search still in its second of waiting would end by replacing the normal
        // list.
        Source.ClearOnSearchFinished();
        ShowOnly(Clubs);
        pullToRefresh.OnInit();
    }

    void ShowOnly(string panel)
    {
        foreach (var name in new[] { Waiting, Clubs, NotFound }) Node.Switch("ContentPanel/" + name, name == panel);
    }
}
