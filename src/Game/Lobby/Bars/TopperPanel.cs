using Engine.Controls;
using Game.Audio;

namespace Game.Lobby;

/// <summary>The lobby's upper bar. Pages that open within the lobby ask it for a way back home.</summary>
public sealed class TopperPanel : Component
{
    public const string ShowLobbyHomePanelMsg = "ShowLobbyHomePanelMsg",
        HideLobbyHomePanelMsg = "HideLobbyHomePanelMsg", ClickLobbyBtnGoHomeMsg = "ClickLobbyBtnGoHomeMsg";

    [Child("Left/BtnBack")] Button btnGoHomeGO = null!;

    protected override void Created()
    {
        Listen(ShowLobbyHomePanelMsg, OnShowLobbyHomePanelMsg);
        Listen(HideLobbyHomePanelMsg, OnHideLobbyHomePanelMsg);
        btnGoHomeGO.Clicked.Add(() =>
        {
            AudioEntity.Instance.PlayClickEffect();
            Stage.Bus.Send(ClickLobbyBtnGoHomeMsg);
        });
    }

    public void OnShowLobbyHomePanelMsg() => ShowHome(true);
    public void OnHideLobbyHomePanelMsg() => ShowHome(false);

    /// <summary>It takes the place of the player's head.</summary>
    void ShowHome(bool on)
    {
        btnGoHomeGO.Node.ActiveSelf = on;
        MonoFun.FindSceneObjectAndSetActive(Node, "Left/BtnAvatar", !on);
    }
}
