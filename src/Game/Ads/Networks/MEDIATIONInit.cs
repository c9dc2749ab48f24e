/*
 * Keeps its flag in a service of the stage, so the adapters share one start.
 */
namespace Game.Ads.Networks;

/// <summary>Starts the mediating network, once in a run.</summary>
sealed class MEDIATIONInit
{
    bool isInit;

    public static void Init()
    {
        var own = Stage.Current.Service(static () => new MEDIATIONInit());
        if (own.isInit) return;
        IAdMediation.Current.Init(AdManager.CompanyDebug(ADCompany.MEDIATION), error =>
        {
            // Set on an error too, so a start that failed isn't tried again by later adapters.
            own.isInit = true;
            AdManager.LogInitEvent(ADCompany.MEDIATION);
            if (error != "") CloudReport.LogDebug("AdInit",
                new Dict { ["company"] = nameof(ADCompany.MEDIATION), ["error"] = error });
        });
    }
}
