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
            Announce(offers);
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

    /// <summary>
    /// For what a spin has brought: it opens when the machine rests. Automatic spins leave it for a way home, unless it
    /// is announced again after their last. In the lobby it follows from a tap.
    /// </summary>
    /// <param name="leaves">It goes by itself, so it may come between automatic spins.</param>
    public static void Announce(Action news, bool leaves = false)
    {
        if (SlotController.Current == null) Run(news);
        else Announce(EventManager.Instance.Keep(news), leaves);
    }

    /// <summary>The same for what lies among the events already. In the lobby it asks the <see cref="Gate"/>.</summary>
    public static void Announce(QMEvent news, bool leaves = false) =>
        Stage.Current.Routines.Start(AtRest(SlotController.Current, news, leaves));

    /// <summary>For what neither a spin nor a tap has brought, such as the end of an event.</summary>
    public static void Tell(Action news)
    {
        var kept = EventManager.Instance.Keep(news);
        if (SlotController.Current == null) Announce(kept);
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

    static IEnumerator AtRest(SlotController? machine, QMEvent news, bool leaves)
    {
        // Who taps HOME as the reels stop is on his way by then.
        yield return Wait.Seconds(0.3);
        // Automatic spins may still be stopped before the next one, or end for want of coins.
        while (SlotController.Current == machine && EventManager.Instance.IsLeft(news) && (leaves || !Automatic || Now))
        {
            if ((leaves || !Automatic) && IsAlone && !IsTouched)
            {
                if (machine != null || Gate.Current.Admits(news)) EventManager.Instance.RunAlone(news);
                yield break;
            }
            yield return null;
        }
    }
}
