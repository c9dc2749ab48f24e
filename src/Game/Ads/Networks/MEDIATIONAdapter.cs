/*
 * Hands shows to the mediating network and turns its reports into the group's events or a payment.
 * It doesn't override load, which therefore only reports a request.
 */
namespace Game.Ads.Networks;

/// <summary>Ads of the mediating network, which loads them by itself.</summary>
public sealed class MEDIATIONAdapter : AdAdapter
{
    public MEDIATIONAdapter(QMAdConfigElement config, AdGroupHandler handler) : base(config, handler) =>
        MEDIATIONInit.Init();

    public override bool isLoad() => IAdMediation.Current.IsReady(adHandler.adType);

    protected override void Play(string placement)
    {
        // Taken before the show, since a report may come on any thread; Post hands the handling to
        // this stage.
        var stage = Stage.Current;
        IAdMediation.Current.Show(adHandler.adType, placement, report => stage.Post(() =>
        {
            if (report == AdReport.Opened) adHandler.HandleOpening(config.adUnitId, config);
            else if (report == AdReport.Clicked) adHandler.HandleClicked(config.adUnitId, config);
            else if (report == AdReport.Rewarded) Pay();
            else adHandler.HandleClosed(config.adUnitId, config);
        }));
    }
}
