using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

public sealed class BrixaClanAppointDialog : ClanQuestionDialog
{
    public void OnAppointMembersResponse(BrixaClanMate member)
    {
        Node.Write("ContentPanel/Text",
            "Are you sure to appoint {0}\nas the head of this clan".Replace("{0}", member.name));
        OnAccept((done, failed) => Clan.OnAppointMembersResponse(member.uid, member.name, done, failed),
            static () => Stage.Current.Bus.Send(ClanMsg.Members));
    }
}
