/*
 * Translates the requested animation into one that fits the panda's state. currentIsLock is set by
 * the reels' animation when it holds the cell, and separates a held panda's win from an ordinary
 * one.
 */
namespace Themes.Locks.RuruvUdizura;

/// <summary>A panda that is held, or stays through free spins, has moves of its own.</summary>
public sealed class RuruvUdizuraAnimatorElement : AnimatorElement
{
    public bool currentIsLock { get; set; }

    public override void OnSymbolVauleChanged()
    {
        base.OnSymbolVauleChanged();
        // A new symbol in the cell hasn't been held yet.
        currentIsLock = false;
    }

    public override void PlayAnimation(string animationId)
    {
        var state = ReelContronller.machineController.machineGameState;
        var wins = animationId is nameof(AnimationState.WinLowCoins) or nameof(AnimationState.WinHighCoins);
        // Normal passes unchanged; the free-spin panda's check comes next and replaces any other
        // request.
        if (animationId == nameof(AnimationState.Normal)) base.PlayAnimation(animationId);
        else if (state.IsInFreeSpin && symbolValue == RuruvUdizuraMachineData.FreeMascot)
            base.PlayAnimation(wins ? "FreespinWin" : state.currentIsRespin ? "FreespinRespinIdle" : "FreespinIdle");
        else base.PlayAnimation(wins && currentIsLock && state.currentIsRespin ? "RespinWin" : animationId);
    }
}
