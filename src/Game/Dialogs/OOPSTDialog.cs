using Engine.Controls;

namespace Game.Dialogs;

/// <summary>
/// The network or the server has failed. Offline, the button sends the failed request again for some seconds; if that
/// succeeds, the game goes on where it was.
/// </summary>
public sealed class OOPSTDialog : RestartDialog
{
    [Child("ContentPanel/BtnAccept")] Button? BtnOK;

    BaseRequest? mBaseRequest;
    float oopsRetryDuration;

    /// <summary>Failures while it shows open no second one.</summary>
    public static bool IsShowing => Shows<OOPSTDialog>();

    public override void InitUI()
    {
        base.InitUI();
        oopsRetryDuration = GroupConfig.GetFloat("OOPSRetryDuration", 5);
        BtnOK?.Clicked.Add(OnOK);
    }

    /// <summary>Takes the request that failed. While the device is online, sending it again would help nobody.</summary>
    public void InitUI(BaseRequest? baseRequest) => mBaseRequest = Device.Current.NetworkReachable ? null : baseRequest;

    void OnOK()
    {
        if (mBaseRequest is not { } request || !GroupConfig.GetBool("OOPSRetry", true))
        {
            Close();
            return;
        }
        BtnOK!.Enabled = false;
        INotices.Current.OpenWaiting(oopsRetryDuration, closesItself: true);
        TestOOPSRetry(request);
        // Also when the last try hasn't been answered by then.
        AddDelayAction(oopsRetryDuration, End);
    }

    void TestOOPSRetry(BaseRequest request) => AddDelayAction(0.5f, () => request.OOPSReTryRequest(success =>
    {
        if (Destroyed) return;
        GoesOn = success;
        if (success) End();
        else TestOOPSRetry(request);
    }));

    void End()
    {
        INotices.Current.CloseWaiting();
        Close();
    }
}
