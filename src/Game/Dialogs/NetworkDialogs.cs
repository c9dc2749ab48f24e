using Engine.Controls;
using Engine.Screens;

namespace Game.Dialogs;

/// <summary>A dialog after which the game begins anew from the start-up screen.</summary>
public abstract class RestartDialog : UIDialog
{
    sealed class Held : HashSet<RestartDialog>;

    static Held Restarting => Stage.Current.Service(static () => new Held());

    /// <summary>Set when the game can go on after all.</summary>
    protected bool GoesOn { get; set; }

    protected static bool Shows<T>() where T : RestartDialog => Restarting.OfType<T>().Any();

    /// <summary>The game begins anew already: those that are open needn't see to that.</summary>
    internal static void Forget() => Restarting.Clear();

    public override void InitUI()
    {
        base.InitUI();
        Restarting.Add(this);
    }

    protected override void Gone()
    {
        base.Gone();
        if (Restarting.Remove(this) && !GoesOn && !Stage.Root.Destroyed) INotices.Current.LoadLoadingScene();
    }
}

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

/// <summary>The game can't go on; its buttons lead to a fresh start and to the support.</summary>
public sealed class OOPSDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button? BtnRefresh;

    public override void InitUI()
    {
        base.InitUI();
        ThirdPartyTraceManager.Instance.TraceKeyEvent("T0OFF", new Dictionary<string, string>
        {
            ["U"] = AccountManager.Instance.uid, ["H"] = "0", ["Z"] = "0", ["G"] = "0", ["M"] = "0", ["GameID"] = "0",
        });
        BtnRefresh?.Clicked.Add(() => INotices.Current.LoadLoadingScene());
    }
}

/// <summary>There is no connection right now.</summary>
public sealed class NetWorkDialog : PlainNoticeDialog;
