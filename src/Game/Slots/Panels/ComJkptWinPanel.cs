using Game.Actions;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Queues a tip for each jackpot that another player has won.</summary>
public class ComJkptWinPanel : Component
{
    /// <summary>The tip gets the win under this name, with its event.</summary>
    public const string JackpotWins = "JackpotWins";

    public AniTipPanel? mTipsPanel;

    protected override void Created()
    {
        mTipsPanel ??= Node.GetBelow<AniTipPanel>();
        Listen<JackpotWinData>(SlotControllerConstants.ShowComJkptWinPanelMsg, OnShow);
    }

    void OnShow(JackpotWinData win)
    {
        if (mTipsPanel.Living() is not { } tip) return;
        var owner = new QMEvent { para = new Dict { [JackpotWins] = win } };
        Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, ETipPanelChannel.ETipPanelChannel_TopRight,
            new PopupWindowData { popupWindow = tip, qMEvent = owner, Priority = tip.Priority });
    }
}
