/*
 * Asks before a member is removed. Success marks the mate first and then sends MemberRemoved,
 * because BrixaClanMatesPanel answers that message by deleting the marked mates. Failure leaves
 * the question open for another try.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

public sealed class BrixaClanRemoveDialog : ClanQuestionDialog
{
    public void OnRemoveMembersResponse(BrixaClanMate member)
    {
        Node.Write("ContentPanel/Text", "Do you want to remove {0}\nfrom this clan?".Replace("{0}", member.name));
        OnAccept((done, failed) => Clan.OnRemoveMembersResponse(member.uid, done, failed), () =>
        {
            // The list may have been fetched anew meanwhile.
            Clan.GetBrixaClanMateByUID(member.uid)?.mRemoved = true;
            Stage.Current.Bus.Send(ClanMsg.MemberRemoved);
        });
    }
}
