using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

/// <summary>The tab of the founding form, which members don't get.</summary>
public sealed class BrixaClanCreateBtn : CommonButtonScaleNode
{
    protected override void Created()
    {
        base.Created();
        Node.ActiveSelf = !Clan.IsJoined;
    }

    public override void BtnOnClick()
    {
        if (!Clan.IsCanCreateClub()) Node.ToggleTip();
        base.BtnOnClick();
    }
}
