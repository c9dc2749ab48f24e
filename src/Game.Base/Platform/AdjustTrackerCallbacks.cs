/*
 * Logs under "Adjust" whether an app token is set and, only if so, the attribution text;
 * AppsFlyerTrackerCallbacks.Start calls it once in a run.
 */
namespace Game.Platform;

/// <summary>Starts the second attribution service, and logs what it answers.</summary>
public static class AdjustTrackerCallbacks
{
    public static void Initialize()
    {
        var keyed = QuillmoreSettings.AdjustAppToken != "";
        printCallback("Start", keyed ? "inited" : "key is null");
        if (keyed) printCallback("GetADJCallBack", Trackers.Attribution);
    }

    public static void printCallback(string callEvent, string text) =>
        CloudReport.LogEvent("Adjust", new Dict { ["message"] = text, ["callEvent"] = callEvent });
}
