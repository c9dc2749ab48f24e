using Game.Platform;

namespace Game.Core;

/// <summary>The way from the game to the platform, and the queues that wait for the lobby.</summary>
public static class QMCross
{
    static State Own => Singleton<State>.getInstance(needClear: false);

    /// <summary>Called when configuration has been read (false) or changed (true).</summary>
    public static Action<bool>? onInitComplete { get => Own.InitComplete; set => Own.InitComplete = value; }

    /// <summary>False from the start-up screen until the lobby is entered.</summary>
    public static bool IsEnterLobby { get => Own.InLobby; set => Own.InLobby = value; }

    /// <summary>Runs the action when the lobby is entered, at once when the player is already past it.</summary>
    public static void AddOnEnterLobbyAction(Action? enterLobbyAction)
    {
        if (enterLobbyAction == null) return;
        if (IsEnterLobby) Stage.Current.Guard(enterLobbyAction, "lobby action");
        else Own.OnEnterLobby.Enqueue(enterLobbyAction);
    }

    /// <summary>Each waiting action runs once, whatever the others do: some of them credit purchases.</summary>
    public static void ExeOnEnterLobby()
    {
        IsEnterLobby = true;
        while (Own.OnEnterLobby.TryDequeue(out var action)) Stage.Current.Guard(action, "lobby action");
    }

    /// <summary>Runs at the next sign-up.</summary>
    public static void AddSingleton(Action reset) => Session.Current.AddReset(reset);

    public static void ClearAllSingletons() => Session.Current.Renew();

    /// <summary>The device's country code.</summary>
    public static string RegionTemp => Device.Current.Region;

    /// <summary>Whole seconds since the device started; no change of the clock moves them.</summary>
    public static long SystemRunTime() => (long)(Device.Current.BootSeconds + Stage.Current.Clock.Real);

    sealed class State
    {
        public Action<bool>? InitComplete;
        public bool InLobby = true;
        public readonly Queue<Action> OnEnterLobby = new();
    }
}
