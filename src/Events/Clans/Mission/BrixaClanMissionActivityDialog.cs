/*
 * Its button works once: it enters the clan and then closes this dialog, so the tap is not armed
 * again.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Mission;

/// <summary>Invites the player to the clan's mission.</summary>
public sealed class BrixaClanMissionActivityDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnceOnTap("ContentPanel/BtnAccept", _ =>
        {
            Clan.Enter();
            ForceClose();
        });
    }
}
