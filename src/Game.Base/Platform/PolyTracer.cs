/*
 * Passes tracing calls to the shared Trackers as notes of the kind "trace", so that they are
 * recorded there. Event calls keep their key and values, while the login, duration and purchase
 * calls become fixed names without the id they were given.
 */
namespace Game.Platform;

/// <summary>Stands in for the service; ready at once.</summary>
sealed class PolyTracer : IThirdPartyTracer
{
    public bool isTraceSDKInited => true;
    public void TraceKeyEvent(string key, string value) => Note(key, new Dict { ["value"] = value });
    /// <summary>
    /// Copies the strings into a Dict, the form that Note takes.
    /// </summary>
    public void TraceKeyEvent(string key, Dictionary<string, string> parameters) =>
        Note(key, new Dict(parameters.Select(p => KeyValuePair.Create(p.Key, (object?)p.Value))));
    public void TraceKeyCountEvent(string key) => Note(key);
    public void GuestLogin(string playerId) => Note("guest login");
    public void FacebookLogin(string playerId) => Note("social login");
    public void InitDurationReport(string uid) => Note("duration report");
    public void tracePurchase(string gameAccountId) => Note("purchase");

    static void Note(string name, Dict? values = null) => Trackers.Current.Note("trace", name, values);
}
