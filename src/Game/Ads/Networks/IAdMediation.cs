namespace Game.Ads.Networks;

public enum AdReport { Opened, Clicked, Rewarded, Closed }

/// <summary>The network that supplies ads.</summary>
public interface IAdMediation
{
    static IAdMediation Current => Stage.Current.Service<IAdMediation>(static () => new LocalAdMediation());

    /// <param name="debug">Switches its own log and test screens on.</param>
    /// <param name="answered">Takes an error text, empty for success.</param>
    void Init(bool debug, Action<string> answered);

    bool IsReady(ADType type);

    /// <param name="report">May be called on any thread.</param>
    void Show(ADType type, string placement, Action<AdReport> report);
}
