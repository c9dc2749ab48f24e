using System.Collections;
using System.Text;

namespace Game.Platform;

/// <summary>
/// The event log. Events above the threshold wait in a queue that goes to the log server in batches, if the
/// configuration names one; what is unsent when the game rests is kept in a file. An instance is one batch.
/// </summary>
public sealed class CloudReport : BaseWebRequest
{
    const string EVNET_ID = "COULD_REPORT_EVNET_ID", DELETE_LOCAL_LOG = "DeleteLocalLog";

    readonly int _count;

    CloudReport(List<object?> records) : base(Own.Url, new Dict { ["data"] = records }, new CloudReportResponse())
    {
        _count = records.Count;
        // A failed batch goes back to the queue's pauses, not to the framework's resends.
        maxreTryTime = 0;
    }

    static Queue Own => Singleton<Queue>.getInstance(needClear: false);

    public static void LogDebug(string name, Dict? para = null, Dict? eventData = null) =>
        Own.Log(1, name, para, eventData);
    public static void LogEvent(string name, Dict? para = null, Dict? eventData = null) =>
        Own.Log(2, name, para, eventData);
    public static void LogWarn(string name, Dict? para = null, Dict? eventData = null) =>
        Own.Log(3, name, para, eventData);
    public static void LogException(string name, Dict? para = null, Dict? eventData = null) =>
        Own.Log(4, name, para, eventData);
    public static void LogError(string name, Dict? para = null, Dict? eventData = null) =>
        Own.Log(5, name, para, eventData);
    public static void LogFatal(string name, Dict? para = null, Dict? eventData = null) =>
        Own.Log(6, name, para, eventData);

    public static void LogCodeException(Exception exception) => LogCodeException(exception.ToString());

    /// <summary>Reports a caught error: its context, a colon and the text.</summary>
    public static void LogCodeException(string message, Dict? para = null)
    {
        para ??= [];
        para["error"] = message;
        LogFile.Current.Write("CodeException", para);
        LogEvent("CodeException", para);
        Stage.Current.Report(new GameException(para.Count == 1 ? message : para.ToString()), "game");
    }

    /// <summary>Also logs what the stage itself catches. The program calls this once.</summary>
    public static void Watch(Stage stage) => stage.OnError = (e, where) =>
    {
        if (e is GameException) return;
        var para = new Dict { ["error"] = $"{where}:{e}" };
        LogFile.Current.Write("CodeException", para);
        // The store itself may be what fails, and events need it.
        stage.Post(() => LogEvent("CodeException", para));
    };

    /// <summary>An event for the analytics service.</summary>
    public static void LogFireBase(string name) => Trackers.Current.Note("analytics", name);

    /// <summary>An event for the install attribution and the analytics service.</summary>
    public static void SendEventLog(string name, Dict? values = null)
    {
        Trackers.Current.Note("attribution", name, values);
        LogFireBase(name);
    }

    /// <summary>Takes its settings from the configuration, and what the last run left unsent.</summary>
    public static void SetPara() => Own.SetPara();

    /// <summary>The game rests: nothing is sent, the queue is kept.</summary>
    public static void OnQuit() => Own.Rest();

    /// <summary>The game goes on.</summary>
    public static void Load2() => Own.Wake();

    protected override WebTransfer Transfer() =>
        WebTransfer.Post(url, ContentString(out _), timeOut, "application/json");

    sealed class CloudReportResponse : BaseResponse
    {
        public override void OnSuccessed(BaseRequest request) => Own.Sent(((CloudReport)request)._count);
        public override void OnFailed(BaseRequest request) => Own.Failed(((CloudReport)request)._count);
    }

    sealed class Queue
    {
        readonly List<object?> events = [];
        readonly string _file = Device.Current.DataPath == ""
            ? "" : Path.Combine(Device.Current.DataPath, "CloudEvent");
        int EventId, maxSaveCount = 50, maxSent = 64, maxErrorLenth = 500, debugLevel, failures;
        bool resting, isSending, started;
        long notBefore;

        public string Url { get; private set; } = "";

        public void Log(int level, string name, Dict? para, Dict? eventData)
        {
            if (debugLevel > level) return;
            if (EventId == 0) EventId = SharedPrefs.GetInt(EVNET_ID);
            // Errors are also reported while the account is being read.
            var player = Session.Current.Find<AccountManager>()?.player ?? new Player();
            var record = new Dict(eventData ?? [])
            {
                ["name"] = name, ["EId"] = EventId++, ["lv"] = player.lv, ["sid"] = player.sid,
                ["appid"] = QuillmoreSettings.AppId,
                ["vipLv"] = player.vipLv, ["vipScore"] = player.totalVipScore, ["exp"] = player.exp,
                ["region"] = QMCross.RegionTemp,
                ["coins"] = player.coin, ["gems"] = player.gems, ["registTime"] = player.registTime,
                ["lastLoadTime"] = player.lastLoadTime,
                ["localTime"] = TimeUtils.CurrentTimeMilliSeconds(),
            };
            if (para != null)
            {
                // A copy, since callers go on using theirs.
                var copy = new Dict(para);
                if (copy.TryGetValue("error", out var error) && error is string text)
                    copy["error"] = LogFile.Blot(text.Length > maxErrorLenth ? text[..maxErrorLenth] : text);
                record["Para"] = copy;
            }
            events.Add(record);
            // Without a server nobody ever takes them.
            if (Url == "" && events.Count > 1000) events.RemoveRange(0, 500);
        }

        public void SetPara()
        {
            var config = QMConfig.Instant;
            maxSaveCount = config.GetIntValue(10, "CloudReport", "MaxSaveCount");
            maxSent = Math.Max(1, config.GetIntValue(10, "CloudReport", "MaxSent"));
            debugLevel = config.GetIntValue(4, "CloudReport", "DebugLevel");
            maxErrorLenth = config.GetIntValue(maxErrorLenth, "CloudReport", "MaxErrorLenth");
            Url = config.GetStringValue(QuillmoreSettings.GetStringValeuByKey("CloudReportURL", ""), "CloudReport",
                "URL");
            if (!config.GetBoolValue(false, "CloudReport", DELETE_LOCAL_LOG)) SharedPrefs.DeleteKey(DELETE_LOCAL_LOG);
            else if (SharedPrefs.GetString(DELETE_LOCAL_LOG) != Device.Current.Version)
            {
                SharedPrefs.SetString(DELETE_LOCAL_LOG, Device.Current.Version);
                Forget();
            }
            if (_file != "" && Json.ParseList(FileUtil.ReadAllText(_file)) is { } kept)
                events.InsertRange(0, kept.OfType<Dict>());
            Wake();
            if (started) return;
            started = true;
            Stage.Current.Routines.Start(Sender());
        }

        public void Rest()
        {
            resting = true;
            SharedPrefs.SetInt(EVNET_ID, EventId);
            if (_file != "" && events.Count <= maxSaveCount)
                FileUtil.Write(_file, Encoding.UTF8.GetBytes(Json.Write(events)));
        }

        public void Wake()
        {
            resting = false;
            // The queue is in memory; the file would bring it in twice.
            Forget();
        }

        public void Sent(int count)
        {
            events.RemoveRange(0, Math.Min(count, events.Count));
            (isSending, failures, notBefore) = (false, 0, 0);
        }

        /// <summary>Three pauses of 4, 16 and 36 seconds; a batch that fails once more is given up.</summary>
        public void Failed(int count)
        {
            if (++failures > 3) Sent(count);
            else (isSending, notBefore) = (false, TimeUtils.CurrentTime() + 4 * failures * failures);
        }

        IEnumerator Sender()
        {
            for (;; )
            {
                yield return Wait.Seconds(1);
                if (Url == "" || resting || isSending || events.Count == 0 || TimeUtils.CurrentTime() < notBefore)
                    continue;
                isSending = true;
                new CloudReport(events.GetRange(0, Math.Min(maxSent, events.Count))).Send();
            }
        }

        void Forget()
        {
            if (_file != "") FileUtil.DeleteFile(_file);
        }
    }
}

/// <summary>A caught error that has been logged.</summary>
public sealed class GameException(string message) : Exception(message);
