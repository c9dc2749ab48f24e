using Game.Actions;

namespace Game.Social.Rating;

/// <summary>Leads to the store's page; its event is over when the player is back.</summary>
public sealed class RateAction(Dict? para, Dict? log) : QMAction(para, log)
{
    protected override void Do()
    {
        VersionRateManager.Instance.DoRate(() => EventManager.Instance.RemoveServerEventByID(eventID));
        onEnd();
    }
}
