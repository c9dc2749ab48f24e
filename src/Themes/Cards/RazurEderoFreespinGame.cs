/*
 * Puts the scene's own animations around the free spin dialogs. The start animation runs before
 * the first dialog opens, and further spins are shown by an animation alone.
 */
namespace Themes.Cards;

/// <summary>Free spins light the way to super ones; further spins fly to the counter.</summary>
public sealed class RazurEderoFreespinGame : FreespinGame
{
    RazurEderoReelsAnimation Animation => (RazurEderoReelsAnimation)Reels;

    public override void PlayWinFreespinAnimation(GameCallback? callBack) => callBack?.Invoke();

    public override void showFirstWinFreespin(Action<Component>? initCallback, GameCallback? endCallback) =>
        Animation.PlayFreespinStart(() => base.showFirstWinFreespin(dialog =>
        {
            // Read when the dialog is set up, so CheckFreespinStart has to have chosen the kind of
            // run by then.
            if (!RazurEderoMachineData.IsInSuperFreespin) return;
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/ContentPanel/Title", "SUPER FREE SPINS!");
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/ContentPanel/Line", "EVERY BALL SPREADS");
        }, endCallback));

    public override void showNextWinFreespin(GameCallback? endCallback) =>
        Animation.PlayFreespinAdd(() => endCallback?.Invoke());
}
