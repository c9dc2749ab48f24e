using Engine.Animation;
using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>A spin's win over the reels, for a moment. Wins below the bet, and those that have a dialog, do without.</summary>
public class WinFlash : Component
{
    /// <summary>Seconds that counting takes.</summary>
    public float duration = 1;

    protected override void Shown()
    {
        var state = SlotController.Current?.machineGameState;
        var win = (long)(state?.onceSpinWinCoins ?? 0);
        var worth = state != null && win >= state.currentBetNumber && !state.machineController.ShowWin();
        MonoFun.PlayAnimation(Get<Animator>(), worth ? "in" : "gone");
        if (!worth || Node.GetBelow<IncreaseText>() is not { } number) return;
        number.SetTo(0, 0);
        number.SetTo(win, duration);
        Node.GetBelow<Particles>()?.Play();
    }
}
