/*
 * Turns a group's load and show calls into work for one network, and the network's answers into
 * the group's events. A subclass says whether an ad is ready and plays it, and calls Pay when the
 * player has earned the reward.
 */
using Game.Actions;

namespace Game.Ads.Networks;

/// <summary>Connects one ad unit of a network to its group.</summary>
public abstract class AdAdapter(QMAdConfigElement config, AdGroupHandler handler)
{
    QMAction? _reward;

    public QMAdConfigElement config { get; } = config;

    protected AdGroupHandler adHandler => handler;

    public abstract bool isLoad();

    public virtual void load() => handler.HandleRequest("", config);

    public void show(QMAction? qmAction, UseItem useItem)
    {
        // Leaves the stored reward alone, so a refused show can't replace that of an earlier one.
        if (!isLoad())
        {
            var kind = handler.adType == ADType.Reward ? "Rewarded" : "Interstitial";
            handler.HandleFailedToShow(kind + " ad is not ready yet", config);
            return;
        }
        // Set before Play, because a network may report while Play is still running.
        _reward = qmAction;
        handler.HandleShow(useItem.GetPlacement(), config);
        Play(useItem.GetPlacement());
    }

    protected abstract void Play(string placement);

    /// <summary>A show pays once, however often its network reports it.</summary>
    protected void Pay()
    {
        handler.HandleUserEarnedReward("", config);
        var reward = _reward;
        // Cleared before the action runs, so a report that arrives during it finds nothing to pay.
        _reward = null;
        reward?.doAction();
    }
}
