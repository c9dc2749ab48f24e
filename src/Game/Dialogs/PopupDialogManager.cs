using System.Numerics;

namespace Game.Dialogs;

/// <summary>
/// Where a popup lies, as two letters for left, centre or right: the first is the popup's own edge, the second the edge
/// of what it stands beside.
/// </summary>
public enum HorizontalAlign { LL, LC, LR, CL, CC, CR, RL, RC, RR, NoRelative }

/// <inheritdoc cref="HorizontalAlign"/>
/// <remarks>Here the letters mean top, centre and bottom.</remarks>
public enum VerticalAlign { TT, TC, TB, CT, CC, CB, BT, BC, BB, NoRelative }

/// <summary>Shows popups one after another, beside the queue of dialogs and without its ceremonies.</summary>
public sealed class PopupDialogManager
{
    /// <summary>Tips make room for it.</summary>
    public const string PopupOpenedMsg = "PopupOpenedMsg";

    readonly List<WaittingDailogInfo> waittingQueue = [];
    readonly List<PopupDialog> showingList = [];

    PopupDialogManager() { }

    public static PopupDialogManager Instance => Stage.Current.Service(static () => new PopupDialogManager());

    public Node Root => DialogManager.Instance.Root;
    public IReadOnlyList<PopupDialog> Showing => showingList;

    /// <summary>In the middle of the screen, in its turn.</summary>
    public static void Open<T>(Action<T>? dialogInitCallBack = null, Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null,
        HorizontalAlign horizontalAlign = HorizontalAlign.CC, VerticalAlign verticalAlign = VerticalAlign.CC) where T
            : PopupDialog, new() =>
        OpenWithPostion(Instance.Root.Size / 2, dialogInitCallBack, dialogCloseCallBack, loadGameobjet, horizontalAlign,
            verticalAlign);

    public static void OpenAtOnce<T>(Action<T>? dialogInitCallBack = null, Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null,
        HorizontalAlign horizontalAlign = HorizontalAlign.CC, VerticalAlign verticalAlign = VerticalAlign.CC) where T
            : PopupDialog, new() =>
        OpenAtOnceWithPosition(Instance.Root.Size / 2, dialogInitCallBack, dialogCloseCallBack, loadGameobjet,
            horizontalAlign, verticalAlign);

    /// <param name="position">From the screen's lower left corner.</param>
    public static void OpenWithPostion<T>(Vector2 position, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null, HorizontalAlign horizontalAlign = HorizontalAlign.CC,
            VerticalAlign verticalAlign = VerticalAlign.CC) where T : PopupDialog, new()
    {
        void Open() => OpenAtOnceWithPosition(position, dialogInitCallBack, dialogCloseCallBack, loadGameobjet,
            horizontalAlign, verticalAlign);
        if (Instance.showingList.Count == 0) Open();
        else Instance.waittingQueue.Add(new(typeof(T).Name, Open));
    }

    /// <summary>Beside something on the screen, in its turn.</summary>
    public static void OpenAtRelativeTransform<T>(Node relativeTransform, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null, HorizontalAlign horizontalAlign = HorizontalAlign.CC,
        VerticalAlign verticalAlign = VerticalAlign.CC,
        float offsetX = 0, float offsetY = 0) where T : PopupDialog, new()
    {
        var edge = new Vector2(Other(horizontalAlign), Other(verticalAlign)) + new Vector2(0.5f);
        var root = Instance.Root;
        var point = root.ToLocal(
            relativeTransform.ToWorld(relativeTransform.Corner + relativeTransform.Size * edge)) - root.Corner;
        OpenWithPostion(point + new Vector2(offsetX, offsetY), dialogInitCallBack, dialogCloseCallBack, loadGameobjet,
            horizontalAlign, verticalAlign);
    }

    public static void OpenAtOnceWithPosition<T>(Vector2 position, Action<T>? dialogInitCallBack = null,
        Action? dialogCloseCallBack = null,
        LoadGameobjet? loadGameobjet = null, HorizontalAlign horizontalAlign = HorizontalAlign.CC,
            VerticalAlign verticalAlign = VerticalAlign.CC) where T : PopupDialog, new()
    {
        var manager = Instance;
        var name = typeof(T).Name;
        if ((loadGameobjet?.Invoke(DialogManager.DialogPrefabLocalPath + name, name)
            ?? Templates.Load(name)) is not { } template)
        {
            // Those behind it in the queue still get their turn.
            manager.ShowNextPopupDialog();
            return;
        }
        template.ActiveSelf = false;
        var popup = template.GetOrAdd<T>();
        popup.ShowAt(manager.Root, position, horizontalAlign, verticalAlign);
        template.Name = name;
        manager.showingList.Add(popup);
        popup.AddCloseOnClick(dialogCloseCallBack);
        popup.AddCloseOnClick(() =>
        {
            manager.showingList.Remove(popup);
            manager.ShowNextPopupDialog();
        });
        if (dialogInitCallBack != null) Stage.Current.Guard(() => dialogInitCallBack(popup), name);
        Stage.Current.Bus.Send(PopupOpenedMsg);
    }

    public static void ClearAndCloseAllDialogs()
    {
        Instance.waittingQueue.Clear();
        // Closing is ignored on the way in.
        foreach (var popup in Instance.showingList.ToArray()) popup.ForceClose();
    }

    public static void ClearAllDialogs()
    {
        Instance.waittingQueue.Clear();
        Instance.showingList.Clear();
    }

    void ShowNextPopupDialog()
    {
        if (showingList.Count > 0 || waittingQueue.Count == 0) return;
        var next = waittingQueue[0];
        waittingQueue.RemoveAt(0);
        next.Open();
    }

    /// <summary>The popup's own edge, from its middle in parts of its size, to the right.</summary>
    internal static float Own(HorizontalAlign align) =>
        align == HorizontalAlign.NoRelative ? 0 : ((int)align / 3 - 1) / 2f;

    /// <summary>As above, upwards.</summary>
    internal static float Own(VerticalAlign align) => align == VerticalAlign.NoRelative ? 0 : (1 - (int)align / 3) / 2f;

    /// <summary>The edge of what the popup stands beside.</summary>
    static float Other(HorizontalAlign align) => align == HorizontalAlign.NoRelative ? 0 : ((int)align % 3 - 1) / 2f;
    static float Other(VerticalAlign align) => align == VerticalAlign.NoRelative ? 0 : (1 - (int)align % 3) / 2f;
}
