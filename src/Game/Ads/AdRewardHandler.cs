namespace Game.Ads;

/// <summary>Videos that pay. It tells their offers when one is ready, and when none is left.</summary>
public sealed class AdRewardHandler(AdManager manager) : AdGroupHandler(manager, ADType.Reward)
{
    public override void HandleLoaded(QMAdConfigElement config)
    {
        var waiting = needShow;
        base.HandleLoaded(config);
        // The first load comes while the manager is still being made.
        if (!waiting) Stage.Current.Post(static () => Stage.Current.Bus.Send(AdManager.RewardVideoEnalbe, true));
    }

    public override void HandleShow(QMAdConfigElement config)
    {
        base.HandleShow(config);
        NoteTime();
    }

    public override void HandleUserEarnedReward(QMAdConfigElement config)
    {
        NoteTime();
        Log("AdEarnedReward", config);
    }

    public override void HandleClosed(QMAdConfigElement config)
    {
        base.HandleClosed(config);
        if (!IsLoadAd() || !Enable()) Stage.Current.Bus.Send(AdManager.RewardVideoEnalbe, false);
        Load();
    }

    static void NoteTime() => AdManager.lastShowRewardTimeInSession = TimeUtils.CurrentTimeSeconds();
}
