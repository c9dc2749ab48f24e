using Game.Actions;
using Game.Audio;

namespace Game.Lobby;

/// <summary>Opens the lobby's scene: its panels hear in messages that it is there and fill themselves.</summary>
public class LobbyController : Component
{
    sealed class Once { public bool Done; }

    static Once Own => Stage.Current.Service(static () => new Once());

    /// <summary>The first popups of this run have been shown.</summary>
    public static bool HasInit { get => Own.Done; private set => Own.Done = value; }

    protected override void Started()
    {
        OnControllerAwake();
        OnControllerStart();
    }

    protected override void Gone() => Stage.Bus.Forget("OnGameConsoleStarted", OnSignedUp);

    public virtual void OnControllerAwake() => GameConsole.StartLoading();

    public virtual void OnControllerStart()
    {
        if (GameConsole.isStart) OnGameConsoleStarted();
        else Stage.Bus.Listen("OnGameConsoleStarted", OnSignedUp);
    }

    void OnSignedUp()
    {
        Stage.Bus.Forget("OnGameConsoleStarted", OnSignedUp);
        OnGameConsoleStarted();
    }

    public virtual void OnGameConsoleStarted()
    {
        GameConsole.ActiveGameConsole(true)!.EnterLobby(this);
        var bus = Stage.Bus;
        bus.Send("ChangeBaseState", false);
        bus.Send("LevelChangeMsg");
        bus.Send("OnSceneInit");
        bus.Send("LobbyInit");
        // The first coins of a run roll up; who comes back from a machine knows them.
        if (HasInit) Balances.ShowNow(Node);
        UserProfile.Instance.JustSendMessage();
        UserProfile.Instance.JustSendMessageGems();
        Features.ThemeBGManager.Instance.PlayLobbyMusicAudio();
        if (GroupConfig.deleteUserTime() == -1) OnEnterApp();
        else EventManager.Instance.DoEvent("OnDeleteUser");
    }

    /// <summary>Shows the first popups and offers, once in a run.</summary>
    public static void OnEnterApp()
    {
        if (HasInit) return;
        HasInit = true;
        SlotEventPoint.OnEnterApp();
    }
}
