/*
 * Writes the bonus amount and, if the action carries a non-empty event id, has AddCloseOnClick
 * send an EventSeenRequest for it.
 */
using Game.Actions;
using Game.Dialogs;

namespace Game.Social;

/// <summary>Tells of the bonus for signing in.</summary>
public sealed class FacebookBindDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/CoinsText", GroupConfig.fBindBonus);
        if (qmAction is { eventID: not "" and var invitation })
            AddCloseOnClick(() => new EventSeenRequest(invitation).Send());
    }
}
