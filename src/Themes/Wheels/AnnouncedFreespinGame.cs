namespace Themes.Wheels;

/// <summary>Free spins that the bonus game has told of already: they begin without a dialog.</summary>
public class AnnouncedFreespinGame : FreespinGame
{
    public override void PlayWinFreespinAnimation(GameCallback? callBack) => this.After(0.8, () => callBack?.Invoke());

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        Reels.PlayAtmosphereLampAnimation("idle");
        Reels.Stop();
        endCallback?.Invoke();
    }

    public override void showNextWinFreespin(GameCallback? endCallback) => endCallback?.Invoke();
}
