/*
 * Shows one club as a row, with buttons to join it and to see its details. The handlers are set
 * once in Created and read mBrixaClanClub when they fire, because SetItemData may give the row
 * another club. Details are fetched first, and the reply also refreshes the club's record.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Browse;

/// <summary>One club in the list.</summary>
public sealed class BrixaClanClubItem : Component
{
    BrixaClanClub mBrixaClanClub = new();

    protected override void Created()
    {
        Node.OnTap("BtnJoin", () =>
        {
            if (Clan.IsCanJoinClub(mBrixaClanClub)) Clan.Join(mBrixaClanClub);
        });
        Node.OnceOnTap("BtnDetail", again => OpenDetails(mBrixaClanClub, again));
        Listen<string>(ClanMsg.JoinState, OnRefreshJoinState);
    }

    public void SetItemData(BrixaClanClub club)
    {
        mBrixaClanClub = club;
        Node.Write("Name", club.name);
        Node.SetType("TypeImage", "TypeText", club.type);
        Node.SetVip("StatuImage", club.vipLimit);
        Node.SetLogo("Icon", club.icon);
        Node.Write("Members", Clan.GetMembersText(club.members));
        Node.Get<Image>("BtnJoin")!.Colour = Clan.GetIsMyClubColor(club);
    }

    void OnRefreshJoinState(string id)
    {
        // The message reaches all rows, but only the one with this club redraws.
        if (id == mBrixaClanClub.id) SetItemData(mBrixaClanClub);
    }

    void OpenDetails(BrixaClanClub club, Action again) => Clan.OnGetBrixaClanMateListResponse(club.id, reply =>
    {
        again();
        // Of two that were tapped while the answers were on their way, the first one shows.
        if (Destroyed || DialogManager.IsOpen<BrixaClanClubDetailsDialog>()) return;
        // A reply without a member list is taken to mean that the club is gone.
        if (GetListValue(reply, "userList") == null)
        {
            Clan.OnClubDissolved(club.id);
            return;
        }
        // The row may show another club by now, so it redraws only if the id still matches; the
        // dialog keeps to the club that was tapped.
        if (GetDictionaryValue(reply, "group") is { } group) OnRefreshJoinState(club.RefreshData(group).id);
        Clan.Open<BrixaClanClubDetailsDialog>(dialog =>
            dialog.OpenBrixaClanClubDetails(club, BrixaClanManager.MatesOf(reply)));
    }, again);
}
