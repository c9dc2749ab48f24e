using Engine.Animation;

namespace Themes.Nudges;

/// <summary>Opens the last reel from a bet on.</summary>
public class Dador5erEvodsAnimation : ReelsAnimation
{
    public int unlockBet = 200000;

    /// <summary>Both play "in" when it opens and "out" when it shuts.</summary>
    public Animator? lightAnimator, lastReelAnimator;

    public override void OnBetChanged()
    {
        if (machineController is not Dador5erEvodMachineController { machineGameState: { } state } machine) return;
        var locked = state.currentBetNumber < unlockBet;
        if (!locked && !machine.IsLocked) return;
        machine.IsLocked = locked;
        lightAnimator?.Trigger(locked ? "out" : "in");
        lastReelAnimator?.Trigger(locked ? "out" : "in");
    }
}
