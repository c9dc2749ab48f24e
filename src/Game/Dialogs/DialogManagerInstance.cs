using Game.Actions;
using Game.Lobby;
using Game.Resources;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Dialogs;

/// <summary>
/// The way in to dialogs for features: it finds their templates, packed or in a bundle, and provides the system
/// dialogs.
/// </summary>
public sealed class DialogManagerInstance : GameDialogManager
{
    /// <summary>Runs before another scene is loaded: features forget what belonged to the old one.</summary>
    public static readonly HookTable<SceneChange> SceneLeft = new("scene exchange");

    /// <summary>Makes the manager of this stage, once.</summary>
    public static void Make() =>
        Engine.Screens.Scenes.Of(Stage.Current).Kept.Add(nameof(GameDialogManager)).Add<DialogManagerInstance>();

    public static void OpenNormalDialog<T>(IQMAction? qmAction = null, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        bool atOnce = false, bool IsInTopAndBottom = false) where T : UIDialog, new() =>
        DialogManager.OpenNormalDialog(qmAction, dialogInitCallBack, dialogCloseCallBack, atOnce, IsInTopAndBottom);

    public static void OpenNormalDialog<T>(IQMAction? qmAction, string? sourceName, Action<T>? dialogInitCallBack,
        Action? dialogCloseCallBack,
        bool atOnce = false, bool IsInTopAndBottom = false, bool loadSource = true) where T : UIDialog, new() =>
        DialogManager.OpenNormalDialog(qmAction, sourceName, dialogInitCallBack, dialogCloseCallBack, atOnce,
            IsInTopAndBottom, loadSource);

    /// <summary>Opens a dialog with its template from a bundle; without a bundle's name nothing happens.</summary>
    public static void OpenAssetBundleDialog<T>(IQMAction? qmAction, string bundleName,
        Action<T>? dialogInitCallBack = null, Action? dialogCloseCallBack = null,
        bool atOnce = false, bool IsInTopAndBottom = false) where T : UIDialog, new()
    {
        if (string.IsNullOrEmpty(bundleName)) return;
        var path = DictionaryUtil.GetDictStringByKey(qmAction?.para, "ResourcePath");
        LoadGameobjet load = (_, name) =>
            ResourceManager.LoadFromBundleFirstObject(path == "" ? name : path, bundleName);
        if (atOnce) DialogManager.OpenAtOnce(qmAction, dialogInitCallBack, dialogCloseCallBack, load, IsInTopAndBottom);
        else DialogManager.Open(qmAction, dialogInitCallBack, dialogCloseCallBack, load, IsInTopAndBottom);
    }

    /// <summary>
    /// As above; when the action says "isAsyncLoad", a bundle that isn't loaded yet is loaded behind a bar first.
    /// </summary>
    public static void OpenAssetBundleDialog_AsyncLoadCheck<T>(IQMAction? qmAction, string bundleName,
        Action<T>? dialogInitCallBack = null, Action? dialogCloseCallBack = null,
        bool atOnce = false, bool IsInTopAndBottom = false) where T : UIDialog, new()
    {
        if (string.IsNullOrEmpty(bundleName)) return;
        WithBundle(qmAction, bundleName, () => OpenAssetBundleDialog(qmAction, bundleName, dialogInitCallBack,
            dialogCloseCallBack, atOnce, IsInTopAndBottom));
    }

    /// <summary>As above, and the bundle goes when the dialog has closed.</summary>
    public static void OpenAssetBundleDialog_Unload<T>(IQMAction? qmAction, string bundleName,
        Action<T>? dialogInitCallBack = null, Action? dialogCloseCallBack = null,
        bool atOnce = false, bool IsInTopAndBottom = false) where T : UIDialog, new()
    {
        qmAction ??= new ManualQMAction();
        qmAction.para["Unload"] = true;
        qmAction.para["LoadType"] = ResourceManager.streamBundle_TYPE;
        qmAction.para["BundleName"] = bundleName;
        OpenAssetBundleDialog_AsyncLoadCheck(qmAction, bundleName, dialogInitCallBack, dialogCloseCallBack, atOnce,
            IsInTopAndBottom);
    }

    /// <summary>Opens a dialog of the open machine, in its turn. In the lobby nothing happens.</summary>
    public static void OpenMachineDialog<T>(IQMAction? qmAction = null, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        bool IsInTopAndBottom = false) where T : UIDialog, new()
    {
        if (SlotController.Current?.machineGameState?.slotMachineConfig is { } machine)
            OpenAssetBundleDialog(qmAction, machine.name, dialogInitCallBack, dialogCloseCallBack, false,
                IsInTopAndBottom);
    }

    public static void OpenCommonJackpotBetSelectDialog(IQMAction? qmAction, Action? closeCallBack,
        MachineConfig machineConfig) =>
        Open(new("CommonJackpotBetSelectDialog", qmAction, AtOnce: true) { Init = d =>
            (d as IJackpotBetDialog)?.InitCommonJackpot(machineConfig), Close = closeCallBack });

    /// <summary>
    /// Changes scenes behind the loading dialog, one change at a time. A machine plays its spin or feature out first.
    /// </summary>
    /// <param name="data">The machine to enter, or the name of a scene.</param>
    /// <param name="flag">The machine is entered as one of the winners' club.</param>
    public static void OpenSceneExchange(IQMAction? qmAction, Action? closeCallBack, object? data, bool flag = false)
    {
        var running = Stage.Current.Service(static () => new Exchange());
        if (data == null || running.Dialog.Exists()) return;
        if (SlotController.Current?.PlaysOut(() => OpenSceneExchange(null, closeCallBack, data, flag)) == true)
        {
            // The spin may be waiting for this action's queue.
            qmAction?.onEnd();
            return;
        }
        SceneLeft.Run(new(data, flag));
        Open(new("LoadingDialog", qmAction, AtOnce: true)
        {
            Init = dialog =>
            {
                running.Dialog = dialog;
                (dialog as ILoadingDialog)?.LoadScene(data);
            },
            Close = closeCallBack,
        });
    }

    public override void openWaitDialog(bool AutoQuit, float DisplayTime, object? owner = null)
    {
        // What asks by itself meanwhile mustn't keep the player from the notice's button.
        if (OOPSTDialog.IsShowing && owner is not OOPSTDialog) return;
        OpenNormalDialog<WaitingDailog>(null, dialog =>
        {
            dialog.bResponseBackButton = false;
            (dialog.AutoQuit, dialog.DisplayTime, dialog.Owner) = (AutoQuit, DisplayTime, owner);
        }, atOnce: true);
    }

    public override void closeWaitingDialog(object? owner = null) => Stage.Bus.Send(WaitingDailog.CloseMessage, owner);

    public override void OpenShowWatchAVideoDialog(IQMAction? qmAction, object? useItem, Action? onEnd) =>
        Open(new("WatchAVideoDialog", qmAction, AtOnce: true) { Paras = new Dict { ["item"] = useItem },
            Close = onEnd });

    public override void OpenOOPSTDialog(object? baseRequest)
    {
        if (OOPSTDialog.IsShowing)
        {
            if (baseRequest is BaseRequest another) OOPSTDialog.Add(another);
            return;
        }
        var request = baseRequest as BaseRequest;
        var full = request?.DiskIsFull == true;
        if (!full) CloudReport.LogCodeException($"OOPSTDialog {request?.GetCommand()}:{Environment.StackTrace}");
        DialogManager.OpenNormalDialog<OOPSTDialog>(null, full ? "DiskFullDialog" : "",
            dialog => dialog.InitUI(request), null, atOnce: true);
    }

    public override void LoadLoadingScene() => Device.Current.BeginAnew();

    /// <summary>Whoever asked goes on also when there is no such dialog.</summary>
    internal static void Open(DialogRequest request)
    {
        if (IDialogOpener.Current.Open(request)) return;
        request.Action?.onEnd();
        request.Close?.Invoke();
    }

    internal static void WithBundle(IQMAction? qmAction, string bundleName, Action open)
    {
        if (!DictionaryUtil.GetBoolByKey(qmAction?.para, "isAsyncLoad") || AssetBundleManager.IsLoaded(bundleName))
            open();
        else OpenNormalDialog<AsyncLoadAssetBundleDialog>(null,
            dialog => dialog.AsyncLoadAssetBundle(bundleName, () => MonoFun.DelayAction(1.2f, open)), atOnce: true);
    }

    sealed class Exchange
    {
        public Component? Dialog;
    }
}

/// <summary>What is about to be loaded: a machine, or the scene of a name.</summary>
public sealed record SceneChange(object Data, bool IsWinnerClub);

/// <summary>Chooses a bet for a machine's shared jackpot.</summary>
public interface IJackpotBetDialog
{
    void InitCommonJackpot(MachineConfig machineConfig);
}

/// <summary>Covers the change from one scene to another.</summary>
public interface ILoadingDialog
{
    /// <param name="data">The machine to enter, or the name of a scene.</param>
    void LoadScene(object data);
}
