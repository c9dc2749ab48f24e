namespace Game.Ads.Networks;

public enum AdReport { Opened, Rewarded, Closed }

/// <summary>The network that supplies ads.</summary>
public interface IAdMediation
{
    static IAdMediation Current => Stage.Current.Service<IAdMediation>(static () => new LocalAdMediation());

    bool IsReady(ADType type);

    /// <param name="report">May be called on any thread.</param>
    void Show(ADType type, string placement, Action<AdReport> report);
}
