using System.Collections;
using System.Runtime.CompilerServices;
using Engine.Input;
using Engine.Timing;
using Game.Actions;
using Game.Dialogs;

namespace Game.Slots.Runtime;

/// <summary>For news that nobody has asked for: it must not break into a spin, free spins or a bonus.</summary>
public static class BetweenSpins
{
    /// <summary>No machine is open, or it waits for the next bet.</summary>
    public static bool Now => SlotController.Current?.machineGameState is not { } state
        || state is { Owes: false, IsInBonusGame: false, IsInFeatureGame: false };

    /// <summary>The machine spins by itself: nobody may be there to tap anything.</summary>
    public static bool Automatic => SlotController.Current?.machineGameState is { autoRun: true };

    /// <summary>
    /// Automatic spins don't wait for the player: what a screen wants of him is done after some seconds, unless he has
    /// stopped them by then.
    /// </summary>
    public static Motion? WhenUnattended(Component screen, float seconds, Action step) =>
        Automatic ? screen.After(seconds, () =>
        {
            if (Automatic) step();
        }) : null;

    [ModuleInitializer]
    internal static void Register()
    {
        PlayContext.Rests = static () => Now;
        Sequel.AfterSpin = RunUntouched;
        SlotEventPoint.AfterPlay = static offers =>
        {
            if (Now && !Automatic) return false;
            AfterAutomatic(offers);
            return true;
        };
    }

    /// <summary>Runs it now, or as soon as it may. Nothing of the spin itself may wait for it.</summary>
    public static void Run(Action news) => RunOnce(static () => IsOver, news);

    /// <summary>
    /// The same once nothing is touched: a finger on the spin button may be starting a spin. One that stays there waits
    /// for nothing after that spin.
    /// </summary>
    public static void RunUntouched(Action news) => RunOnce(Untouched(), news);

    /// <summary>The same for a screen of its own, which no dialog may lie under.</summary>
    public static void RunAlone(Action news) => RunOnce(Alone(), news);

    /// <summary>
    /// For what an event's window leads to by itself: over that window at once. A player who has left it comes to rest
    /// first, and closes whatever he has opened instead.
    /// </summary>
    public static void RunOver<T>(Action news) where T : UIDialog => RunOnce(Over<T>(), news);

    /// <summary>The same for a routine, which waits until this holds.</summary>
    public static Func<bool> Over<T>() where T : UIDialog
    {
        var alone = Alone();
        return () => alone() || DialogManager.Instance.Showing.Any(static dialog =>
            dialog is T { MUIDisplayState: UIDisplayState.Normal });
    }

    /// <summary>No dialog of the spin itself is due yet.</summary>
    internal static bool ReelsRun =>
        SlotController.Current?.machineGameState?.machineController.Living() is { ReelsRun: true };

    internal static bool IsTouched => InputService.Of(Stage.Current).Touched;

    /// <summary>The win has been seen, too. The big one of a run of free spins comes when that has ended.</summary>
    static bool IsOver => Now && DialogManager.Top is not IBigWinDialog
        && SlotController.Current?.machineGameState is not { ShowsWin: true };

    static bool IsAlone => IsOver && DialogManager.Instance.Showing.Count == 0;

    /// <summary>The same once no automatic spins run.</summary>
    /// <param name="dropped">Runs in its place when the player has left the machine meanwhile.</param>
    public static void AfterAutomatic(Action news, Action? dropped = null)
    {
        if (SlotController.Current is { } machine) Stage.Current.Routines.Start(WhenStopped(machine, news, dropped));
        else RunAlone(news);
    }

    /// <summary>
    /// The same for news that can wait. After another dialog it lets the player spin once, or rest for the group's
    /// "NewsPause" seconds; after other news or a celebrated level, "NewsGap" seconds of play. It doesn't break into
    /// automatic spins; what is announced again meanwhile comes once. It takes a turn even if it opens nothing, so it
    /// isn't for a check after every spin.
    /// </summary>
    /// <param name="dropped">Runs in its place when the player has left the machine meanwhile.</param>
    /// <param name="leaves">
    /// It goes by itself, so it may come between automatic spins, which go on after it, and soon after other news.
    /// </param>
    public static void Announce(Action news, Action? dropped = null, bool leaves = false)
    {
        if (GroupConfig.GetInt("NewsPause", 0) is not (> 0 and var pause) || SlotController.Current is not { } machine)
            Run(news);
        else if (Stage.Current.Service(static () => new Waiting()).News.Add((machine, news)))
            Stage.Current.Routines.Start(InTurn(machine, pause, news, dropped, leaves));
    }

    static Func<bool> Untouched()
    {
        var spins = UserProfile.Instance.spinCount;
        return () => IsOver && (!IsTouched || UserProfile.Instance.spinCount != spins);
    }

    static Func<bool> Alone()
    {
        var untouched = Untouched();
        return () => DialogManager.Instance.Showing.Count == 0 && untouched();
    }

    static void RunOnce(Func<bool> may, Action news)
    {
        if (may()) news();
        else Stage.Current.Routines.Start(Later(news, may));
    }

    static IEnumerator Later(Action news, Func<bool> may)
    {
        yield return Wait.Until(may);
        news();
    }

    static IEnumerator WhenStopped(SlotController machine, Action news, Action? dropped)
    {
        yield return Wait.Until(() =>
            SlotController.Current != machine || IsAlone && !Automatic);
        if (SlotController.Current == machine) news();
        else dropped?.Invoke();
    }

    static IEnumerator InTurn(SlotController machine, int pause, Action news, Action? dropped, bool leaves)
    {
        var (dialogs, waiting) = (DialogManager.Instance, Stage.Current.Service(static () => new Waiting()));
        while (SlotController.Current == machine)
        {
            // A finger on the spin button may be starting automatic spins.
            if (IsAlone && !IsTouched && (leaves || !Automatic)
                && (leaves || Stage.Current.Clock.Time > dialogs.LastNews + GroupConfig.GetInt("NewsGap", 0))
                && (dialogs.LastBusy.Spins != UserProfile.Instance.spinCount
                || Stage.Current.Clock.Time > dialogs.LastBusy.Time + pause))
            {
                dialogs.NoteBusy();
                dialogs.NoteNews();
                waiting.News.Remove((machine, news));
                news();
                yield break;
            }
            yield return null;
        }
        waiting.News.Remove((machine, news));
        dropped?.Invoke();
    }

    sealed class Waiting
    {
        public HashSet<(SlotController Machine, Action News)> News { get; } = [];
    }
}
