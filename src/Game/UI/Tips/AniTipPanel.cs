namespace Game.UI.Tips;

/// <summary>A tip that asks for its turn itself.</summary>
public class AniTipPanel : TipPanel
{
    public void ShowAniTipsPane(ETipPanelType type = ETipPanelType.BetLockTip) =>
        Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, eETipPanelChannel,
            new PopupWindowData { popupWindow = this, Priority = Priority });
}
