namespace Themes.Links;

/// <summary>They are won in the respins, whose settlement has shown them: they begin without a pause.</summary>
public sealed class DadurOzerarFreespin : FreespinGame
{
    public override void PlayWinFreespinAnimation(GameCallback? callBack) => callBack?.Invoke();
}
