/*
 * Switches the menu on a click and shows a red point while the inbox count is above zero. The
 * menu's state lives in MenuPanel, which this only asks.
 */
using Engine.Controls;
using Game.Actions;
using Game.Audio;

namespace Game.Lobby;

/// <summary>Opens and closes the menu, and shows when something waits in the inbox.</summary>
public sealed class MenuButton : Component
{
    [Child] Button button = null!;
    [Child("RedPoint")] Node? RedPoint = null;

    /// <summary>
    /// Must be assigned before the first click or close message, as both read its state.
    /// </summary>
    public MenuPanel menuPanel = null!;

    protected override void Created()
    {
        button.Clicked.Add(OnClickSettings);
        Listen(MenuPanel.TouchCloseMenuPanelMsg, OnTouchClickSettings);
        Listen(EventManager.UpdateInboxMsg, UpdateInbox);
        UpdateInbox();
    }

    public void OnClickSettings()
    {
        if (menuPanel.IsOpenState) menuPanel.CloseMenuPanel();
        else menuPanel.OpenMenuPanel();
        AudioEntity.Instance.PlayClickEffect();
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }

    /// <summary>
    /// A touch outside may only close the menu, never open it.
    /// </summary>
    public void OnTouchClickSettings()
    {
        if (menuPanel.IsOpenState) menuPanel.CloseMenuPanel();
    }

    public void UpdateInbox() =>
        MonoFun.SetSceneObject_Active(RedPoint, EventManager.Instance.GetInboxQmEventCount() > 0);
}
