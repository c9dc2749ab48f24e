using Engine.Input;
using Engine.Screens;
using Game.Dialogs;

namespace Game.Lobby;

/// <summary>
/// The server's midnight in a game that stays open. Events, tasks and gifts of a day come with a sign-up, so the game
/// begins anew: on the way home from a machine, or in the lobby once it has been quiet.
/// </summary>
public sealed class NewDay : Component
{
    /// <summary>Seconds in which the notices of what has ended come first.</summary>
    const double Quiet = 20;

    sealed class Midnight
    {
        public long At = long.MaxValue;
    }

    double _busy;

    static Midnight Next => Stage.Current.Service(static () => new Midnight());

    /// <summary>The day of the last sign-up is over.</summary>
    public static bool IsDue => TimeUtils.CurrentServerTimeMilliSeconds() >= Next.At;

    /// <summary>
    /// What the server hasn't booked yet comes first: then the day waits until the lobby is quiet, or until the next way
    /// home.
    /// </summary>
    public static bool MayBegin => IsDue && !BalanceOutbox.Instance.Waits && !AccountManager.Instance.isSigning;

    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Register() =>
        GameHooks.SignedUp.Add(9, "next day", static _ => Next.At = GroupConfig.SecondDay);

    protected override void Update()
    {
        var rests = MayBegin && Scenes.Of(Stage).Name == "Lobby" && LobbyController.HasInit
            && DialogManager.Instance is { Showing.Count: 0, WaitingCount: 0 } && !InputService.Of(Stage).Touched;
        if (!rests) _busy = Stage.Clock.Time;
        else if (Stage.Clock.Time - _busy > Quiet) INotices.Current.LoadLoadingScene();
    }
}
