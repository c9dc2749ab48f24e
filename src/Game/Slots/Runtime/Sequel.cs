using Game.Dialogs;

namespace Game.Slots.Runtime;

/// <summary>
/// Begun with the first of several things that come by themselves, as all that a purchase brings. Between two of them
/// the place may be open to taps: a spin that the player begins there is played out before the next comes, with its win.
/// </summary>
public sealed class Sequel
{
    readonly long _spins = UserProfile.Instance.spinCount;
    readonly bool _rested = BetweenSpins.Now;

    /// <summary>Runs the next, now or after that spin.</summary>
    public void GoOn(Action next)
    {
        // The spin that was under way at the beginning may be waiting for the end.
        var sameSpin = !_rested && UserProfile.Instance.spinCount == _spins;
        // While one dialog leaves no tap begins a spin, and the place would flash up if the next waited for a finger.
        if (sameSpin || HeldVeil.Waits && BetweenSpins.Now) next();
        else BetweenSpins.RunUntouched(next);
    }
}
