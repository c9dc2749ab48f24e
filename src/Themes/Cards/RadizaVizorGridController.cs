namespace Themes.Cards;

/// <summary>One of the three grids of Gobbler's Coop.</summary>
public abstract class RadizaVizorGridController : MachineController
{
    /// <summary>What the nine cells show before their first spin.</summary>
    public List<int> display = [1, 1, 1, 1, 0, 1, 1, 1, 1];

    protected RadizaVizorReelAnimation Animation => (RadizaVizorReelAnimation)reelsAnimation;

    public override void OnChangeToEnable(Action? DisableCallBackAction)
    {
        base.OnChangeToEnable(DisableCallBackAction);
        ChangeSymbols(display.ConvertAll(List<int> (symbol) => [symbol]));
    }

    public override void ReelsStartRun()
    {
        Animation.CountFlights();
        base.ReelsStartRun();
    }
}
