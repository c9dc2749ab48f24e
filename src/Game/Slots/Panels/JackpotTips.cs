/*
 * Asks the tips manager by message to show this panel in the bottom left channel.
 */
namespace Game.Slots.Panels;

/// <summary>A jackpot has unlocked.</summary>
public class JackpotTips : CommonAniTipPanel
{
    public void ShowAniTipsPane() =>
        Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, ETipPanelChannel.ETipPanelChannel_BottomLeft,
        new PopupWindowData { popupWindow = this, NextClose = true, Priority = Priority });
}
