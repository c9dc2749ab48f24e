/*
 * Writes the number of members and fills the list with one row for each mate, in the order given.
 * BrixaClanClubDetailsDialog calls it with the fetched mates.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

public sealed class BrixaClanClubDetailMatePanel : Component
{
    [Child("List")] ListView mLoopListView = null!;

    public void OnInitDetailMate(List<BrixaClanMate> mateList)
    {
        Node.Write("NumberText", Clan.GetMembersText(mateList.Count));
        mLoopListView.Fill(mateList.Count, (list, index) =>
            list.RowOf<BrixaClanDetailsMateItem>("PlayerItem", row => row.SetItemData(mateList[index])));
    }
}
