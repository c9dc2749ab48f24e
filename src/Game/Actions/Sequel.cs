using System.Collections;
using Game.Dialogs;

namespace Game.Actions;

/// <summary>
/// Begun with the first of several things that come by themselves, as all that a purchase brings. Between two of them
/// the place may be open to taps: a spin that the player begins there is played out before the next comes, with its win.
/// </summary>
public sealed class Sequel
{
    readonly long _spins = UserProfile.Instance.spinCount;
    readonly bool _rested = PlayContext.Rests();
    readonly UIDialog[] _dialogs = [.. DialogManager.Instance.Showing];

    /// <summary>Set by the machines: runs something once the spin is over that the player has begun.</summary>
    public static Action<Action> AfterSpin { get; set; } = static next => next();

    /// <summary>
    /// Something else has come by itself, or the player has opened it. What only waits for an answer isn't that.
    /// </summary>
    bool IsCovered => DialogManager.Instance.Showing.Any(shown =>
        shown is { HasClosed: false } and not WaitingDailogBase && !_dialogs.Contains(shown));

    /// <summary>Runs the next, now or after that spin. Other dialogs have their turn first.</summary>
    public void GoOn(Action next)
    {
        if (IsCovered)
        {
            Stage.Current.Routines.Start(Later(next));
            return;
        }
        // The spin that was under way at the beginning may be waiting for the end.
        var sameSpin = !_rested && UserProfile.Instance.spinCount == _spins;
        // While one dialog leaves no tap begins a spin, and the place would flash up if the next waited for a finger.
        if (sameSpin || DialogManager.Instance.Leaves && PlayContext.Rests()) next();
        else AfterSpin(next);
    }

    IEnumerator Later(Action next)
    {
        while (IsCovered) yield return null;
        GoOn(next);
    }
}
