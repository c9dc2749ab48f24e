/*
 * Puts the sticking wilds on show once the base has entered the free spins, and clears them after
 * it quits.
 */
namespace Themes.Links;

public sealed class VurodIvuZedoFreespinGame : FreespinGame
{
    VurodIvuZedoReelsAnimation Wilds => (VurodIvuZedoReelsAnimation)Reels;

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        Wilds.PlayLockSymbolAnimation();
    }

    public override void OnQuitGame()
    {
        base.OnQuitGame();
        Wilds.PlayLockOutAnimation();
    }
}
