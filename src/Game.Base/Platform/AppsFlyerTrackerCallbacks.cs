using System.Globalization;

namespace Game.Platform;

/// <summary>Where this installation came from, and sales for the service that found it out.</summary>
public static class AppsFlyerTrackerCallbacks
{
    static State Own => Singleton<State>.getInstance(needClear: false);

    /// <summary>The start waits for this.</summary>
    public static bool didReceive => true;
    public static string receiveMessage => Own.Message;
    public static string campaign => Own.Campaign;

    /// <summary>Starts both attribution services, once in a run. Without a key neither tells anything.</summary>
    /// <param name="decode">Takes what the service has found out.</param>
    public static void Start(Action<string> decode)
    {
        if (Own.Started) return;
        Own.Started = true;
        var keyed = QuillmoreSettings.GetStringValeuByKey("devkey", "") != "";
        Log("Start", keyed ? "inited" : "key is null");
        if (!keyed) return;
        AdjustTrackerCallbacks.Initialize();
        decode(Trackers.Attribution);
        Log("onConversionDataSuccess", Trackers.Attribution);
    }

    static void Log(string callEvent, string message) =>
        CloudReport.LogEvent("AppsFlyer", new Dict { ["message"] = message, ["callEvent"] = callEvent });

    /// <summary>Keeps new attribution data, and tells the server when it has been told otherwise at sign-up.</summary>
    public static void didData(string data, string campaign)
    {
        if ((data == "" || data == Own.Message) && (campaign == "" || campaign == Own.Campaign)) return;
        (Own.Message, Own.Campaign) = (data, campaign);
        if (AccountManager.Instance.signOk) new UpdateUserTag().Send();
    }

    public static void Purchase(double revenue, string skuName, string pid) => CloudReport.SendEventLog("af_purchase",
        new Dict
    {
        ["af_revenue"] = revenue.ToString(CultureInfo.InvariantCulture), ["af_content_type"] = skuName,
        ["af_content_id"] = pid, ["af_currency"] = "USD",
    });

    sealed class State
    {
        public string Message = "", Campaign = "";
        public bool Started;
    }
}
