namespace Game.Platform;

/// <summary>A service that follows how the game is used.</summary>
public interface IThirdPartyTracer
{
    bool isTraceSDKInited { get; }
    void TraceKeyEvent(string key, string value);
    void TraceKeyEvent(string key, Dictionary<string, string> parameters);
    void TraceKeyCountEvent(string key);
    void GuestLogin(string playerId);
    void FacebookLogin(string playerId);
    void InitDurationReport(string uid);
    void tracePurchase(string gameAccountId);
}
