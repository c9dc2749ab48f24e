/*
 * Calls RefreshMates when created, and draws the number and the rows when Members arrives. After
 * MemberRemoved it first has the marked mates deleted, and redraws only if that reports true.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

/// <summary>The members of the player's club.</summary>
public sealed class BrixaClanMatesPanel : Component
{
    [Child("List")] ListView mLoopListView = null!;

    protected override void Created()
    {
        Listen(ClanMsg.Members, OnAppointMember);
        Listen(ClanMsg.MemberRemoved, () =>
        {
            if (Clan.DeleteAllCheckedItem()) OnAppointMember();
        });
        // What the hall pays may bring points.
        Listen(ClanMsg.MateData, static () =>
        {
            if (Clan.IsJoined) Clan.RefreshMates();
        });
        Clan.RefreshMates();
    }

    void OnAppointMember()
    {
        Node.Write("NumberText", Clan.GetMembersText(Clan.mBrixaClanMateList.Count));
        // The rows are looked up in the clan's current list when asked for, so an index past its
        // end gives null instead of an exception.
        mLoopListView.ShowRows(Clan.mBrixaClanMateList.Count, static (list, index) =>
            Clan.mBrixaClanMateList.ElementAtOrDefault(index) is { } mate
                ? list.RowOf<BrixaClanMateItem>("PlayerItem", row => row.SetItemData(mate)) : null);
    }
}
