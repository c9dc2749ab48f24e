using Events.Contests;

namespace Events.WinnerClub;

/// <summary>
/// A free booster. Its seconds begin with the tap, so from the lobby that leads straight to the reels.
/// </summary>
public sealed class WinnerBoosterMainDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var grant = DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction") is { } info
            ? QMActionManager.getInstance().CreateQMAction(info) as AddRewards : null;
        if (grant?.reward is [Dict award, ..])
        {
            Node.Write("ContentPanel/Figure", $"+{WinnerBoosterPanel.Boost(award)} ON EVERY WIN");
            Node.Write("ContentPanel/Time/Text", $"{DictionaryUtil.GetIntByKey(award, "Count")}S");
        }
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            if (grant != null)
            {
                grant.eventID = qmAction!.eventID;
                grant.doAction();
                AddCloseOnClick(EventDoor.GoPlay);
            }
            grant = null;
            Close();
        });
    }
}
