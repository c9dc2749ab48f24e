namespace Game.Lobby;

/// <summary>Shows beside the level the one advantage that matters most now, with the time it still runs.</summary>
public sealed class LobbyBuffPanel : Component
{
    public const string OnLobbyBuffMsg = "OnLobbyBuffMsg";

    [Child] BuffPanel[] panels = [];

    protected override void Created()
    {
        foreach (var message in Messages) Listen(message, OnRefreshBuffMsg);
        OnRefreshBuffMsg();
    }

    static readonly string[] Messages = [BuffDataManager.RefreshBuffMsg, "RefreshLevelClash", "LevelChangeMsg"];

    /// <summary>The first child whose buff runs: their order is that of importance.</summary>
    public void OnRefreshBuffMsg()
    {
        var shown = Array.Find(panels, static p => p.Ends > ServerTime.Now);
        foreach (var panel in panels)
            if (panel != shown) panel.Hide();
        shown?.OnStartBuff();
    }

    /// <summary>An event's own panel, before the others in importance.</summary>
    public void Add(Node panel)
    {
        panels = [Node.Add(panel).Get<BuffPanel>()!, .. panels];
        OnRefreshBuffMsg();
    }

    internal void OnEndBuff()
    {
        OnRefreshBuffMsg();
        Stage.Bus.Send(OnLobbyBuffMsg);
    }
}
