namespace Game.Core;

/// <summary>The way from the game to the platform, and the queues that wait for the lobby.</summary>
public static class QMCross
{
    static State Own => Singleton<State>.getInstance(needClear: false);

    /// <summary>Called when configuration has been read (false) or changed (true).</summary>
    public static Action<bool>? onInitComplete { get => Own.InitComplete; set => Own.InitComplete = value; }

    /// <summary>
    /// Called with the parameters of a deep link, its base under "baseUrl" and the whole under "message".
    /// </summary>
    public static Action<Dict>? onDeeplink { get => Own.Deeplink; set => Own.Deeplink = value; }

    /// <summary>False from the start-up screen until the lobby is entered.</summary>
    public static bool IsEnterLobby { get => Own.InLobby; set => Own.InLobby = value; }

    /// <summary>
    /// Reads the configuration and starts what runs with every frame. Once, before the start-up screen.
    /// </summary>
    public static void Init(Action<bool>? onInitComplete, Action<Dict>? onDeeplink)
    {
        (Own.InitComplete, Own.Deeplink) = (onInitComplete, onDeeplink);
        _ = QuillmoreSdkObject.Instance;
        // Every run counts as a launch, whether or not something asks for it.
        _ = LaunchInfoManager.Instant;
        QMConfig.Instant.ReadConfig();
        WebRequestManager.Instance.Init();
        // What an earlier run couldn't report waits for the sign-up.
        _ = BalanceOutbox.Instance;
    }

    /// <summary>Runs the action when the lobby is entered, at once when the player is already past it.</summary>
    public static void AddOnEnterLobbyAction(Action? enterLobbyAction)
    {
        if (enterLobbyAction == null) return;
        if (IsEnterLobby) Stage.Current.Guard(enterLobbyAction, "lobby action");
        else Own.OnEnterLobby.Enqueue(enterLobbyAction);
    }

    /// <summary>Each waiting action runs once, whatever the others do: some of them credit purchases.</summary>
    public static void ExeOnEnterLobby()
    {
        IsEnterLobby = true;
        while (Own.OnEnterLobby.TryDequeue(out var action)) Stage.Current.Guard(action, "lobby action");
    }

    /// <summary>A link that was opened from outside. Before the first lobby it waits.</summary>
    public static void ExeDeeplink(string url)
    {
        if (Own.LinksRun) TriggerDeeplink(url);
        else Own.Links.Enqueue(url);
    }

    /// <summary>The lobby was reached: waiting links run, later ones at once.</summary>
    public static void FirstExeDeeplink()
    {
        Own.LinksRun = true;
        while (Own.Links.TryDequeue(out var url)) Stage.Current.Guard(() => TriggerDeeplink(url), "deep link");
    }

    public static void TriggerDeeplink(string deeplink)
    {
        ParseUrl(deeplink, out var baseUrl, out var nvc);
        nvc["message"] = deeplink;
        nvc["baseUrl"] = baseUrl;
        // The rest may redeem a gift, so it stays out of the log.
        CloudReport.LogEvent("onDeeplink", new Dict { ["baseUrl"] = baseUrl });
        Own.Deeplink?.Invoke(nvc);
    }

    public static void ParseUrl(string? url, out string baseUrl, out Dict nvc)
    {
        var cut = url?.IndexOf('?') ?? -1;
        baseUrl = cut < 0 ? url ?? "" : url![..cut];
        nvc = ParseURLParams(cut < 0 ? null : url![(cut + 1)..]);
    }

    /// <summary>Keys and values as they stand. A piece without a key before its "=" is a key as a whole.</summary>
    public static Dict ParseURLParams(string? aText)
    {
        var found = new Dict();
        if (aText is not { Length: > 1 }) return found;
        foreach (var piece in aText.Split('&'))
        {
            var cut = piece.IndexOf('=');
            if (cut > 0) found[piece[..cut]] = piece[(cut + 1)..];
            else found[piece] = "";
        }
        return found;
    }

    /// <summary>Runs at the next sign-up.</summary>
    public static void AddSingleton(Action reset) => Session.Current.AddReset(reset);
    public static void ClearAllSingletons() => Session.Current.Renew();

    public static void AddNotify(Notify notify) => QuillmoreSdkObject.Instance.AddNotify(notify);
    public static Notify? GetNotify(string? notifyKey) => QuillmoreSdkObject.Instance.GetNotify(notifyKey);
    public static void RemoveNotify(Notify? notify) => QuillmoreSdkObject.Instance.RemoveNotify(notify);

    /// <summary>To the support.</summary>
    public static void CallSendEmail(string title, string subject) =>
        IQuillmore.Current.CallSendEmail(GroupConfig.GetString("Support", QuillmoreSettings.SupportEmail), title,
            subject);

    public static void CallKeepScreenOn(bool isKeepScreenOn) => IQuillmore.Current.CallKeepScreenOn(isKeepScreenOn);
    public static void Rate() => IQuillmore.Current.Rate();

    /// <summary>To the page where the game is updated.</summary>
    public static void Update() => Rate();
    public static void Share(string shareText, string imagePath, string url, string subject) =>
        IQuillmore.Current.Share(shareText, imagePath, url, subject);

    /// <summary>The picture is kept in the data folder, and shared a second later.</summary>
    public static void ShareScreenshotWithText(string text, string url, string screenshotName)
    {
        var file = Path.Combine(Device.Current.DataPath, Path.GetFileName(screenshotName));
        Device.Current.Screenshot(file);
        Later.After(1, () => Share(text, file, url, ""));
    }

    /// <inheritdoc cref="IQuillmore.Login"/>
    public static void Login(string permissions, Action<string> callback) =>
        IQuillmore.Current.Login(permissions, callback);
    public static bool AppIsInstalled(string bundleId) => IQuillmore.Current.AppIsInstalled(bundleId);
    public static bool NotificationsEnabled() => IQuillmore.Current.NotificationsEnabled();
    /// <summary>False where there are no such settings.</summary>
    public static bool OpenNotificationSetting() => IQuillmore.Current.OpenNotificationSetting();

    /// <summary>The device's country code.</summary>
    public static string RegionTemp => Device.Current.Region;

    /// <summary>Whole seconds since the device started; no change of the clock moves them.</summary>
    public static long SystemRunTime() => (long)(Device.Current.BootSeconds + Stage.Current.Clock.Real);

    sealed class State
    {
        public Action<bool>? InitComplete;
        public Action<Dict>? Deeplink;
        public bool InLobby = true, LinksRun;
        public readonly Queue<Action> OnEnterLobby = new();
        public readonly Queue<string> Links = new();
    }
}
