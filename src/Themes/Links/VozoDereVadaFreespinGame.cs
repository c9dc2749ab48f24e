/*
 * Shortens the way into the free spins: the first win moves on to the grid from its dialog, while
 * a win during free spins passes straight through.
 */
namespace Themes.Links;

/// <summary>The grid comes behind the first dialog; further spins need none.</summary>
public sealed class VozoDereVadaFreespinGame : FreespinGame
{
    public override void PlayWinFreespinAnimation(GameCallback? callBack)
    {
        if (State.currentIsFreespin) callBack?.Invoke();
        else base.PlayWinFreespinAnimation(callBack);
    }

    public override void showFirstWinFreespin(GameCallback? endCallback) => showFirstWinFreespin(dialog =>
    {
        Sounds.PlayEffect("vozo_call");
        dialog.After(0.3, () => machineController.RelayOut(Sets.SwitchFreespinData()));
    }, endCallback);

    /// <summary>
    /// The callback must still run, or whatever waits for it would not go on.
    /// </summary>
    public override void showNextWinFreespin(GameCallback? endCallback) => endCallback?.Invoke();

    public override void OnQuitGame()
    {
        Sounds.PlayEffect("vozo_jiesuan");
        base.OnQuitGame();
    }
}
