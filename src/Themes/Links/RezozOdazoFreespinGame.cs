/*
 * Puts up the free-spin board while the game lasts. A spin won during free spins goes straight on
 * to its callback, so only the win that starts them is celebrated.
 */
namespace Themes.Links;

/// <summary>Each spin wins the next, without a word: there is nothing to count.</summary>
public sealed class RezozOdazoFreespinGame : FreespinGame
{
    public LinkSign? sign;

    public override void SendEnterGameMsg() { }

    public override void PlayWinFreespinAnimation(GameCallback? callBack)
    {
        // The callback has to run on both ways, or the flow that waits for it would stop.
        if (State.currentIsFreespin) callBack?.Invoke();
        else base.PlayWinFreespinAnimation(callBack);
    }

    public override void showNextWinFreespin(GameCallback? endCallback) => endCallback?.Invoke();

    public override void OnEnterGame()
    {
        sign?.ShowFreeSpins(true);
        base.OnEnterGame();
    }

    public override void OnQuitGame()
    {
        sign?.ShowFreeSpins(false);
        base.OnQuitGame();
    }
}
