using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Audio;

namespace Game.Dialogs;

/// <summary>
/// A window opened by the <see cref="DialogManager"/>. Its screen file gives it its parts; a class of its own adds only
/// what the parts do. Override <see cref="InitUI"/> to find and bind them.
/// </summary>
public partial class UIDialog : UIWindow
{
    /// <summary>Seconds for which a sum can be read whose counting was cut short.</summary>
    internal const float SumStands = 0.6f;

    readonly List<UIDialogSubUI> _subs = [];

    /// <summary>Off, the back key does nothing: the dialog holds something that the player would lose.</summary>
    public bool bResponseBackButton = true;
    public Button? BtnClose;

    /// <summary>What the space bar and Enter press while it shows; else they press a window's only button.</summary>
    public Node? MainButton;

    /// <summary>What the dialog was opened for; dialogs read their settings from its parameters.</summary>
    [KeepOut] public IQMAction? qmAction;

    /// <summary>Shown inside the list of events: without its own close button.</summary>
    [KeepOut] public bool IsInEventList;

    /// <summary>Whether opening it pauses the measuring of frame times.</summary>
    public bool IsCanSetPause = true;

    /// <summary>Nothing of the place behind it can be seen.</summary>
    public bool FillsScreen;

    /// <inheritdoc cref="ShowingUIDialog"/>
    internal virtual bool WantsQuiet => false;

    /// <summary>What is told beside the reels can't be read behind it, and waits until it has closed.</summary>
    protected internal virtual bool HidesView => true;

    /// <summary>It is about to close by itself, so it isn't shown once more when the one above it goes.</summary>
    internal bool MakesWay { get; private protected set; }

    /// <summary>The back key does what the close button would, or the only button of a notice.</summary>
    internal void OnBackKey()
    {
        if (!bResponseBackButton) return;
        if (!BtnClose.Exists()) LoneButton.Press(this);
        else if (BtnClose is { Node.Active: true, Enabled: true, Interactable: true }) Close();
    }

    public Node GetRectTransform() => Node;
    public IReadOnlyList<UIDialogSubUI> mUIDialogSubUIList => _subs;

    /// <summary>How many drawing orders it takes.</summary>
    public int CanvasLayerVolatility { get; private set; }

    /// <summary>Has its own share of the drawing orders.</summary>
    public bool IsRootDialog { get; private set; }

    protected override void Created()
    {
        try
        {
            base.Created();
            InitUI();
            CheckUIDialogSubUI();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{GetType().Name}:{e}");
            MUIDisplayState = UIDisplayState.Normal;
            Close();
            GameDialogManager.Instance?.OpenOOPSTDialog(null);
        }
    }

    public virtual void InitUI()
    {
        if (BtnClose == null)
        {
            foreach (var path in (ReadOnlySpan<string>)["BtnClose", "ContentPanel/BtnClose",
                "Animation/ContentPanel/BtnClose", "Top/BtnClose"])
                if (Node.Find(path) is { } found)
                {
                    BtnClose = found.Get<Button>();
                    break;
                }
            if (BtnClose != null && IsInEventList) BtnClose.Node.ActiveSelf = false;
        }
        BtnClose?.Clicked.Add(() => Close());
    }

    public virtual void CheckUIDialogSubUI()
    {
        _subs.AddRange(Node.GetAllBelow<UIDialogSubUI>());
        foreach (var sub in _subs) sub.UIDialogAwake(this);
    }

    public override void Close()
    {
        if (Node.Get<Engine.Animation.Animator>("BlackMask/") is { } mask) mask.Enabled = true;
        base.Close();
    }

    /// <summary>
    /// For <see cref="Close"/>: a number that still counts goes to its end, and the dialog stays until that is read.
    /// </summary>
    /// <returns>Whether it stays.</returns>
    protected bool StaysForSum(IncreaseText? number)
    {
        if (MUIDisplayState != UIDisplayState.Normal || number == null || number.display == number.target) return false;
        number.SetTo(number.target, 0);
        this.After(SumStands, Close);
        return true;
    }

    /// <summary>Music that plays while the dialog is open; then the one before returns.</summary>
    /// <param name="volume">What the music beneath is lowered to.</param>
    public void SetMyBackGroundMusic(string? bgMusic, bool loop = true, float volume = 0) =>
        SetMyBackGroundMusic("", bgMusic, loop, volume);

    public void SetMyBackGroundMusic(string bundleName, string? bgMusic, bool loop = true, float volume = 0)
    {
        if (string.IsNullOrEmpty(bgMusic)) return;
        AddCloseOnClick(() => AudioBGManager.Instance.PopStack());
        AudioBGManager.Instance.AddStack(bundleName, bgMusic, loop, volume);
    }

    /// <summary>An effect that holds the floor while the dialog is open.</summary>
    public void SetMyBackGroundEffect(string? bgMusic, bool loop = false, float volume = 0) =>
        SetMyBackGroundEffect("", bgMusic, loop, volume);

    public void SetMyBackGroundEffect(string bundleName, string? bgMusic, bool loop = false, float volume = 0)
    {
        if (string.IsNullOrEmpty(bgMusic)) return;
        AddCloseOnClick(() => AudioBGManager.Instance.PopEffectStack());
        AudioBGManager.Instance.AddStackEffect(bundleName, bgMusic, loop, volume);
    }

    /// <summary>The event list shows this dialog inside itself.</summary>
    public virtual void OnLoadInEventListDialog()
    {
        foreach (var effect in Node.GetAllBelow<ParticleDisableInNews>()) effect.Node.Destroy();
    }

    /// <summary>
    /// Closes the gaps between the drawing orders below a node. The largest is returned, -1 when there is none.
    /// </summary>
    public virtual int GetRelativeMaxSortingOrder(Node dialogObj)
    {
        var canvases = dialogObj.GetAllBelow<Canvas>();
        if (canvases.Count == 0) return -1;
        var orders = canvases.Select(c => c.Order).Distinct().Order().ToList();
        var first = orders[0] == 0 ? 0 : 1;
        foreach (var canvas in canvases) canvas.Order = first + orders.IndexOf(canvas.Order);
        return first + orders.Count - 1;
    }

    /// <summary>
    /// Measures how many drawing orders the dialog takes and, when others lie below it, lifts it above them.
    /// </summary>
    public virtual int TestASDS(int dialogCanvasLayerVolatility, Action? callBack)
    {
        SetMyCanvasLayerVolatility(GetRelativeMaxSortingOrder(Node));
        if (dialogCanvasLayerVolatility < 1) return CanvasLayerVolatility;
        callBack?.Invoke();
        ApplyCanvasLayerVolatility(dialogCanvasLayerVolatility);
        return CanvasLayerVolatility;
    }

    public void SetMyCanvasLayerVolatility(int maxLayer)
    {
        IsRootDialog = true;
        CanvasLayerVolatility = maxLayer < 1 ? 0 : maxLayer + 1;
    }

    public virtual void ApplyCanvasLayerVolatility(int value)
    {
        foreach (var canvas in Node.GetAllBelow<Canvas>()) canvas.Order += value;
    }

    public virtual void SetSortingOrderIncrease(Node dialogObj)
    {
        foreach (var canvas in dialogObj.GetAllBelow<Canvas>()) canvas.Order++;
    }
}
