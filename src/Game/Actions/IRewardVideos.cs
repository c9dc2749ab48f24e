namespace Game.Actions;

/// <summary>What dialogs ask of the videos that are watched for a reward.</summary>
public interface IRewardVideos
{
    static IRewardVideos Current => Stage.Current.Service<IRewardVideos>(static () => new Ads.AdUse());

    /// <param name="placement">Such as "OtherReward".</param>
    bool IsSatisfy(string placement);

    /// <summary>When it has been watched to its end, the placement's configured action runs.</summary>
    void Show(string placement, Node owner);
}
