using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Browse;

/// <summary>A club's banner, and the card with its motto, type, id and least VIP level.</summary>
public class BrixaClanClubDetailPanel : PlayAnimatorMono
{
    public void OnInitClubPanel(BrixaClanClub club)
    {
        Node.Write("ShowPanel/Name", club.name);
        Node.Write("ShowPanel/Description", club.desc);
        Node.SetType("ShowPanel/TypePanel/Image", "ShowPanel/TypePanel/Text", club.type);
        Node.Write("ShowPanel/ClubIDPanel/ClubID", club.id);
        Node.SetVip("ShowPanel/StatuPanel/Image", club.vipLimit);
        Node.SetLogo("Icon", club.icon);
        Node.Write("Members", Clan.GetMembersText(club.members));
    }
}
