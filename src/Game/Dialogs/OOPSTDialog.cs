using Engine.Controls;

namespace Game.Dialogs;

/// <summary>
/// The network or the server has failed. Offline, the button sends the failed requests again for some seconds; if all
/// are settled, the game goes on where it was. On a full disk the notice stays until there is room: the player may take
/// his time to make it.
/// </summary>
public sealed class OOPSTDialog : RestartDialog
{
    [Child("ContentPanel/BtnAccept")] Button? BtnOK = null;

    readonly List<BaseRequest> _failedSince = [];
    BaseRequest? mBaseRequest;
    float oopsRetryDuration;

    /// <summary>Failures while it shows open no second one.</summary>
    public static bool IsShowing => Notice != null;

    static OOPSTDialog? Notice => DialogManager.Instance.Showing.OfType<OOPSTDialog>().FirstOrDefault();

    public override void InitUI()
    {
        base.InitUI();
        oopsRetryDuration = GroupConfig.GetFloat("OOPSRetryDuration", 5);
        BtnOK?.Clicked.Add(OnOK);
    }

    /// <summary>
    /// Takes the request that failed. While the device is online, sending it again would help nobody, unless the player
    /// has made room on the disk meanwhile.
    /// </summary>
    public void InitUI(BaseRequest? baseRequest) =>
        mBaseRequest = Device.Current.NetworkReachable && baseRequest?.DiskIsFull != true ? null : baseRequest;

    /// <summary>Another request has failed while it shows. The game can't go on without that one either.</summary>
    public static void Add(BaseRequest request)
    {
        if (Notice is not { } dialog || dialog._failedSince.Contains(request)) return;
        dialog._failedSince.Add(request);
        dialog.GoesOn = false;
    }

    protected override void Gone()
    {
        base.Gone();
        if (GoesOn) DialogManager.Instance.ShowHeldBack();
    }

    /// <summary>The last tries have found no room on the disk.</summary>
    bool WaitsForRoom => mBaseRequest is { response.IsSettled: false, DiskIsFull: true }
        || _failedSince.Exists(static request => request is { response.IsSettled: false, DiskIsFull: true });

    void OnOK()
    {
        if (mBaseRequest is not { } request || !GroupConfig.GetBool("OOPSRetry", true))
        {
            Close();
            return;
        }
        BtnOK!.Enabled = false;
        INotices.Current.OpenWaiting(oopsRetryDuration, closesItself: true, this);
        TestOOPSRetry(request);
        // Also when the last try hasn't been answered by then.
        AddDelayAction(oopsRetryDuration, End);
    }

    void TestOOPSRetry(BaseRequest request) => AddDelayAction(0.5f, () =>
    {
        if (!BtnOK!.Enabled) SendAgain(request);
    });

    void SendAgain(BaseRequest request)
    {
        // A try that was under way may have got through meanwhile.
        if (request.response.IsSettled) Next();
        else request.OOPSReTryRequest(settled =>
        {
            if (Destroyed) return;
            if (settled) Next();
            else TestOOPSRetry(request);
        });
    }

    void Next()
    {
        var open = _failedSince.Find(static request => !request.response.IsSettled);
        GoesOn = open == null;
        if (open == null) End();
        else SendAgain(open);
    }

    void End()
    {
        INotices.Current.CloseWaiting(this);
        if (!GoesOn && WaitsForRoom) BtnOK!.Enabled = true;
        else Close();
    }
}
