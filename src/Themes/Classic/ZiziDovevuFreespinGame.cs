/*
 * Skips the announcement of a first win and calls straight back, since the bonus has already made
 * it. OnEnterGame turns the background and lights to their free spin look, and the end dialog
 * turns them back. The lights belong to the reels' animation, where Light finds them by name.
 */
namespace Themes.Classic;

/// <summary>The bonus has announced its free spins already, and its sign stays up until they end.</summary>
public class ZiziDovevuFreespinGame : FreespinGame
{
    ZiziDovevuReelsAnimation Lights => (ZiziDovevuReelsAnimation)Reels;

    public override void showFirstWinFreespin(GameCallback? endCallback) => endCallback?.Invoke();

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        Light("respin", "freespin");
    }

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction) => base.ShowFreespinEndDialog(changeUI, changeState, () =>
    {
        // The caller's action runs first; then the message lets the bonus game stop its selecting
        // machine and close its sign, and the lights return to normal.
        startAction();
        Stage.Bus.Send(ZiziDovevuBonusGame.ZiziDovevuBonusSelectEndKey);
        Light("out", "normal");
    });

    void Light(string background, string lights)
    {
        Lights.FindFxPlayAnimationByTrigger(ZiziDovevuReelsAnimation.Background, background);
        Lights.FindFxPlayAnimationByTrigger(ZiziDovevuReelsAnimation.FaceLight, lights);
        Lights.ReelsLightAnimation(lights);
    }
}
