/*
 * Plays the Jackpot sound when a jackpot's dialog comes up, whichever jackpot it is.
 */
namespace Themes.Progress.RodAzuzeZaviz;

public sealed class RodAzuzeZavizOnJackpotProcess : OnNewJackpotProcess
{
    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index) => Shows.Sound("Jackpot");
}
