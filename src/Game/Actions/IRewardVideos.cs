namespace Game.Actions;

/// <summary>What dialogs ask of the videos that are watched for a reward.</summary>
public interface IRewardVideos
{
    static IRewardVideos Current => Stage.Current.Service<IRewardVideos>(static () => new None());

    /// <param name="placement">Such as "OtherReward".</param>
    bool IsSatisfy(string placement);

    /// <summary>When it has been watched to its end, the placement's configured action runs.</summary>
    void Show(string placement, Node owner);

    sealed class None : IRewardVideos
    {
        public bool IsSatisfy(string placement) => false;
        public void Show(string placement, Node owner) { }
    }
}
