using Engine.Controls;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>
/// Opens and closes every dialog. <see cref="Open{T}"/> waits until no dialog shows, <see cref="OpenAtOnce{T}"/> lies
/// on top of whatever shows. Whatever goes wrong, the action and the close callback of the opener run once, and the
/// next dialog in the queue gets its turn.
/// </summary>
public sealed partial class DialogManager
{
    public const string DialogTBRootPath = "DialogCamera/DialogCanvasTB/Panel/";
    public const string FlyRootPath = "DialogCamera/FlyCanvas/Panel/";
    public const string DialogPrefabLocalPath = "Dialog/";

    /// <summary>Those that were to open at once while the notice of a failed request lay on top.</summary>
    readonly List<Job> _heldBack = [];

    /// <summary>Those that joined the queue of a new place while a finger lay on it.</summary>
    List<Job> _behindFinger = [];

    readonly List<WaittingDailogInfo> _waiting = [];
    readonly List<UIDialog> _showing = [];
    readonly Node _cover;
    int _layers;
    double _opensAt;

    DialogManager()
    {
        var kept = Scenes.Of(Stage.Current).Kept;
        var rig = kept.Find(QuillmoreSettings.DialogCameraName) ??
            kept.Add(Templates.Load(QuillmoreSettings.DialogCameraName)
                ?? throw new FileNotFoundException($"No screen '{QuillmoreSettings.DialogCameraName}'"));
        Root = Find(QuillmoreSettings.DialogHierarchyRoot);
        RootTB = Find(DialogTBRootPath);
        FlyRoot = Find(FlyRootPath);
        (_cover = RootTB.Add("Cover").Stretch()).Add<TouchArea>();
        _cover.ActiveSelf = false;

        Node Find(string path) =>
            rig.Parent!.Find(path) ?? throw new InvalidOperationException($"The screen '{rig.Name}' has no '{path}'");
    }

    public static DialogManager Instance => Stage.Current.Service(static () => new DialogManager());

    /// <summary>Runs after every dialog has opened.</summary>
    public Action? onDialogOpen { get; set; }

    /// <summary>Runs whenever the last dialog has gone and none waits.</summary>
    public Action? onAllDialogOpenClosed { get; set; }

    public Node Root { get; }

    /// <summary>Beside the top and bottom panels of a scene, without a share of the drawing orders.</summary>
    public Node RootTB { get; }

    /// <summary>Above all dialogs, for coins and gems in flight.</summary>
    public Node FlyRoot { get; }

    /// <summary>In the order in which they opened.</summary>
    public IReadOnlyList<UIDialog> Showing => _showing;

    public int WaitingCount => _waiting.Count;

    /// <summary>One is on its way out, and another may follow.</summary>
    public bool Leaves => _showing.Exists(static dialog => dialog.MUIDisplayState == UIDisplayState.Showouting);

    /// <summary>
    /// A place that has just been entered is seen before anything opens over it: the queue waits so many seconds, and
    /// taps do nothing while something is in it. What opens at once doesn't wait. A later call takes the place of the
    /// one before.
    /// </summary>
    public void LetLook(double seconds)
    {
        _opensAt = Stage.Current.Clock.Time + seconds;
        Later.After((float)seconds, () =>
        {
            if (_waiting.Count > 0) ShowNextUIDialog();
        });
    }

    /// <summary>Opens the dialog now when none shows, else in its turn.</summary>
    public static void Open<T>(IQMAction? qmAction = null, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null, bool IsInTopAndBottom = false, Dict? paras = null) where T : UIDialog,
        new() =>
        Instance.Queue(Job.Of(qmAction, dialogInitCallBack, dialogCloseCallBack, loadGameobjet, IsInTopAndBottom,
            paras));

    public static void OpenAtOnce<T>(IQMAction? qmAction = null, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null, bool IsInTopAndBottom = false, Dict? paras = null) where T : UIDialog,
        new() =>
        Instance.ShowAtOnce(Job.Of(qmAction, dialogInitCallBack, dialogCloseCallBack, loadGameobjet, IsInTopAndBottom,
            paras));

    /// <param name="sourceName">Of another template than the dialog's own, taken when <paramref name="loadSource"/> is
    /// on.</param>
    public static void OpenNormalDialog<T>(IQMAction? qmAction, string? sourceName, Action<T>? dialogInitCallBack,
        Action? dialogCloseCallBack,
        bool atOnce = false, bool IsInTopAndBottom = false, bool loadSource = true) where T : UIDialog, new()
    {
        LoadGameobjet? load = loadSource && !string.IsNullOrEmpty(sourceName) ? (path, _) =>
            Templates.Load(path + sourceName) : null;
        if (atOnce) OpenAtOnce(qmAction, dialogInitCallBack, dialogCloseCallBack, load, IsInTopAndBottom);
        else Open(qmAction, dialogInitCallBack, dialogCloseCallBack, load, IsInTopAndBottom);
    }

    public static void OpenNormalDialog<T>(IQMAction? qmAction = null, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        bool atOnce = false, bool IsInTopAndBottom = false) where T : UIDialog, new() =>
        OpenNormalDialog(qmAction, null, dialogInitCallBack, dialogCloseCallBack, atOnce, IsInTopAndBottom, false);

    /// <summary>Closes the first one of this class that shows.</summary>
    public static void Close<T>() where T : UIDialog => Instance.First<T>(static dialog => dialog.Close());

    public static void ForceClose<T>() where T : UIDialog => Instance.First<T>(static dialog => dialog.ForceClose());

    /// <summary>A dialog of this kind shows, and isn't on its way out.</summary>
    public static bool IsOpen<T>() where T : UIDialog =>
        Instance._showing.Exists(static dialog => dialog is T && Stands(dialog));

    /// <summary>The same by the name of its screen, which a theme's own has behind that of the theme.</summary>
    public static UIDialog? Find(string screen) => Instance._showing.Find(dialog =>
        Stands(dialog) && dialog.Node.Name.EndsWith(screen, StringComparison.Ordinal));

    /// <summary>The topmost, but for those on their way out.</summary>
    public static UIDialog? Top => Instance._showing.FindLast(Stands);

    static bool Stands(UIDialog dialog) =>
        dialog.Exists() && dialog.MUIDisplayState != UIDisplayState.Showouting;

    /// <summary>
    /// The back key: true when a dialog shows, also when the topmost stays, because it can't be closed now or has
    /// neither a close button nor a <see cref="LoneButton"/>.
    /// </summary>
    public static bool ClosActiveTopDialog()
    {
        if (Instance._showing.LastOrDefault(d => d.Exists()) is not { } top) return false;
        Safely(top.OnBackKey, "ClosActiveTopDialog");
        return true;
    }

    /// <summary>Empties the queue and closes all, those on their way in too.</summary>
    public static void ClearAndCloseAllDialogs()
    {
        var manager = Instance;
        manager.EmptyQueue();
        foreach (var dialog in manager._showing.ToArray())
            if (dialog.Exists()) Safely(() => CloseNow(dialog), "ClearAndCloseAllDialogs");
        manager._showing.Clear();
        manager.ShowNextUIDialog();
    }

    public static void ClearAllDialogs()
    {
        Instance.EmptyQueue();
        Instance._showing.Clear();
        Instance.CoverPlace();
    }

    /// <summary>Scene, open dialogs and enter point, for the event log.</summary>
    public static string GetContextInfo(IQMAction? qmAction) =>
        Scenes.Of(Stage.Current).Name
            + string.Concat(Instance._showing.Select(d => "." + (d.Exists() ? d.Node.Name : ""))) +
        (qmAction == null ? "" : "." + qmAction.triggerPoint);

    void EmptyQueue()
    {
        _waiting.Clear();
        _heldBack.Clear();
        _behindFinger = [];
    }

    void First<T>(Action<UIDialog> act) where T : UIDialog
    {
        if (_showing.Find(d => d.Exists() && d.Node.Name == typeof(T).Name) is { } dialog)
            Safely(() => act(dialog), "Close");
    }

    static void CloseNow(UIDialog dialog)
    {
        var comes = dialog.MUIDisplayState is UIDisplayState.Disable or UIDisplayState.Showining;
        if (!comes) Safely(dialog.Close, "Close");
        // Closing is ignored on the way in, and by those that wait for an answer or a sum: the dialog would stay behind,
        // in no list.
        if (comes || dialog.Exists() && dialog.MUIDisplayState == UIDisplayState.Normal) dialog.ForceClose();
    }

    static void Safely(Action? call, string where)
    {
        if (call == null) return;
        try
        {
            call();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"DialogManager.{where}:{e}");
        }
    }
}

/// <summary>Finds a dialog's template: a new tree, or nothing.</summary>
/// <param name="path">The folder of dialog templates.</param>
/// <param name="name">The dialog's class.</param>
public delegate Node? LoadGameobjet(string path, string name);

/// <summary>A dialog that waits for its turn.</summary>
public sealed record WaittingDailogInfo(string Name, Action openDialog)
{
    public void Open() => openDialog();
}
