/*
 * Asks before a member is made head of the clan. Success sends Members, which redraws the mate
 * list and the banner; failure arms the button again.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

public sealed class BrixaClanAppointDialog : ClanQuestionDialog
{
    public void OnAppointMembersResponse(BrixaClanMate member)
    {
        Node.Write("ContentPanel/Text",
            "Do you want to make {0}\nthe head of this clan?".Replace("{0}", member.name));
        OnAccept((done, failed) => Clan.OnAppointMembersResponse(member.uid, member.name, done, failed),
            static () => Stage.Current.Bus.Send(ClanMsg.Members));
    }
}
