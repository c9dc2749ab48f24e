namespace Themes.Cards;

/// <summary>Further spins fly from the card to the counter; no dialog tells of them.</summary>
public sealed class DedodOrarFreespinGame : FreespinGame
{
    public override void PlayWinFreespinAnimation(GameCallback? callBack)
    {
        if (State.currentIsFreespin) callBack?.Invoke();
        else base.PlayWinFreespinAnimation(callBack);
    }

    public override void showNextWinFreespin(GameCallback? endCallback) => endCallback?.Invoke();
}
