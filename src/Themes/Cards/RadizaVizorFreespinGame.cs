namespace Themes.Cards;

/// <summary>On the first coop. The bonus has announced the spins and changed the grids already.</summary>
public sealed class RadizaVizorFreespinGame : FreespinGame
{
    public RadizaVizorBonusGame bonus = null!;

    public override void PlayWinFreespinAnimation(GameCallback? callBack) => callBack?.Invoke();

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        Reels.PlayAtmosphereLampAnimation("idle");
        Sounds.PlayEffect("freespintimesin");
        this.After(1, () => endCallback?.Invoke());
    }

    public override void OnQuitGame() => bonus.CloseFreespinPanel();
}
