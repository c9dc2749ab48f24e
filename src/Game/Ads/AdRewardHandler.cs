using Game.Actions;

namespace Game.Ads;

/// <summary>Videos that pay. It tells their offers when one is ready, and when none is left.</summary>
public sealed class AdRewardHandler(AdManager manager) : AdGroupHandler(manager, ADType.Reward)
{
    public override void HandleLoaded(string message, QMAdConfigElement config)
    {
        var waiting = needShow;
        base.HandleLoaded(message, config);
        // The first load comes while the manager is still being made.
        if (!waiting) Stage.Current.Post(static () => Stage.Current.Bus.Send(AdManager.RewardVideoEnalbe, true));
    }

    public override void HandleShow(string message, QMAdConfigElement config)
    {
        base.HandleShow(message, config);
        NoteTime();
    }

    public override void HandleOpening(string message, QMAdConfigElement config)
    {
        base.HandleOpening(message, config);
        NoteTime();
    }

    public override void HandleUserEarnedReward(string message, QMAdConfigElement config)
    {
        base.HandleUserEarnedReward(message, config);
        customAdHandler?.HandleUserEarnedReward(message, config);
        NoteTime();
        Log("AdEarnedReward", config);
    }

    public override void HandleClosed(string message, QMAdConfigElement config)
    {
        base.HandleClosed(message, config);
        if (!IsLoadAd() || !Enable())
        {
            Stage.Current.Bus.Send(AdManager.RewardVideoEnalbe, false);
            // Letters that offer a video have gone with the last one.
            Stage.Current.Bus.Send(EventManager.UpdateInboxMsg);
        }
        Load();
    }

    static void NoteTime() => AdManager.lastShowRewardTimeInSession = TimeUtils.CurrentTimeSeconds();
}
