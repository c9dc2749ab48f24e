/*
 * Turns the founding form into the edit form: it fills in the club's present name and description,
 * and its Send asks for a change instead of a new club. Success closes the edit dialog and redraws
 * the hall.
 */
using Events.Clans.Hall;
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

public sealed class BrixaClanEditPanel : BrixaClanCreatePanel
{
    protected override string ButtonPath => "ContentPanel/BtnSave";

    protected override void Created()
    {
        base.Created();
        if (Clan.IsJoined) (nameInput.Text, descInput.Text) = (Clan.mBrixaClanClub.name, Clan.mBrixaClanClub.desc);
    }

    protected override void Send() => Clan.OnEditBrixaClanResponse(static () =>
    {
        Stage.Current.Bus.Send(ClanMsg.CloseMain);
        Stage.Current.Bus.Send(BrixaClanClubMainPanel.OnRefreshClubMainPanelMsg);
    });
}
