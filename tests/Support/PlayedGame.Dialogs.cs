using System.Runtime.CompilerServices;
using Game.Lobby;
using Game.Slots.Runtime;

namespace Support;

public sealed partial class PlayedGame
{
    /// <summary>Seconds that a dialog gets for its way in, before it is looked at and touched.</summary>
    const double Arrival = 1.2, LongestCount = 13;

    /// <summary>Seconds that a big win leaves to the reels before it comes.</summary>
    const double Pause = 0.5;

    /// <summary>The button that is next in each dialog, also when another has lain above it meanwhile.</summary>
    readonly ConditionalWeakTable<UIDialog, StrongBox<int>> _known = [];
    string _amounts = "";
    long _lookedAt;
    UIDialog? _top;
    double _topSince;
    bool _topMet;

    /// <summary>Those that show, the topmost last.</summary>
    public IReadOnlyList<UIDialog> Dialogs => [.. DialogManager.Instance.Showing.Where(dialog => dialog.Exists())];

    /// <summary>The names of all dialogs that have shown, in their order; clear it at will.</summary>
    public List<string> Met { get; } = [];

    bool AtRest => _top == null || _topMet;

    /// <summary>Runs an action of the configuration, or of a type that is called so, as a button would.</summary>
    public void Do(string action, Dict? para = null)
    {
        Stage.Enter();
        var actions = QMActionManager.getInstance();
        var run = actions.Has(action) ? actions.getAction(action)! : actions.CreateQMAction(action, para, null);
        foreach (var (key, value) in para ?? []) run.para[key] = value;
        run.SetOwnerName("Story").doAction();
        Settle();
    }

    /// <summary>
    /// Runs an event that ends in five hours, as if the server had sent it. The server knows nothing of it.
    /// </summary>
    /// <param name="para">JSON in which ' may stand for a double quote.</param>
    public void Receive(string action, string para = "{}")
    {
        var entry = new Dict
        {
            ["EventID"] = $"Story{Now}", ["TriggerPoint"] = "Story", ["Result"] = action,
            ["EndTime"] = Now + 5 * 3_600_000,
            ["Para"] = Json.Parse(para.Replace('\'', '"')),
        };
        EventManager.Instance.CreateQMEvent(entry).doAction();
        Settle();
    }

    /// <summary>Waits for a dialog until it is at rest, and leaves all others that come before it.</summary>
    /// <param name="name">Of its screen or its class.</param>
    public UIDialog Meet(string name)
    {
        Until(() =>
        {
            if (_top != null && _topMet && Is(_top, name)) return true;
            Answer();
            return false;
        }, 2 * Patience, $"'{name}' shows");
        _seat.Onlooker?.Meets(this, _top!, wanted: true);
        return _top!;
    }

    /// <inheritdoc cref="Meet(string)"/>
    public T Meet<T>() where T : UIDialog => (T)Meet(typeof(T).Name);

    /// <summary>Sees one to its end.</summary>
    public void WatchVideo()
    {
        Meet("AdvertDialog");
        Until(() => !Shows("AdvertDialog"));
    }

    /// <summary>Leaves every dialog as a player would, until none has come for a second after the last win.</summary>
    public void CloseDialogs()
    {
        var quiet = 0;
        var left = Within(5 * Patience, () =>
        {
            Answer();
            var rests = _top == null && DialogManager.Instance.WaitingCount == 0 && !FlyAnimation.UnderWay
                && SlotController.Current?.machineGameState is not { ShowsWin: true };
            return (quiet = rests ? quiet + 1 : 0) > 60;
        });
        if (!left) throw Failure($"{_top?.Node.Name} can't be left");
    }

    /// <summary>
    /// Twice a second, taps something in the topmost dialog to get on: its close button, else each of its other buttons
    /// in turn, else the dialog itself.
    /// </summary>
    public void Answer()
    {
        if (_top is not { MUIDisplayState: UIDisplayState.Normal } top || !_topMet || top is LoadingDialog) return;
        if (Stage.Clock.Frame % 30 != 0) return;
        if (Insists(top) && Tap(top.Node.Find("ContentPanel/BtnAccept"), "") == "") return;
        if (top.BtnClose is { Node.Active: true } close && Tap(close.Node, "") == "") return;
        var buttons = top.Node.GetAllBelow<Button>(hidden: false).FindAll(button => button.Clicked.Count > 0);
        for (var left = buttons.Count; left > 0; left--)
            if (Tap(buttons[_known.GetOrCreateValue(top).Value++ % buttons.Count].Node, "") == "") return;
        Input.Move(default);
        if (Input.Pointer.Over?.IsUnder(top.Node) != true) return;
        Input.Press();
        Input.Release();
    }

    /// <summary>
    /// A question that comes a third time over a dialog without a way out is the way out, and gets a yes.
    /// </summary>
    bool Insists(UIDialog top) => Dialogs is [.., { BtnClose: not { Node.Active: true } }, _]
        && Met.Count >= 3 && Met[^3..].TrueForAll(name => name == top.Node.Name);

    static bool Is(UIDialog dialog, string name) =>
        dialog.Node.Name == name || dialog.Node.Name.EndsWith("." + name, StringComparison.Ordinal)
            || dialog.GetType().Name == name;

    void WatchDialogs()
    {
        var showing = DialogManager.Instance.Showing;
        var top = showing.Count == 0 ? null : showing[^1].Living();
        if (top != _top)
        {
            if (_top != null && !_topMet && !showing.Contains(_top)) _seat.Onlooker?.Meets(this, _top, wanted: false);
            (_top, _topSince, _topMet, _lookedAt) = (top, Stage.Clock.Time, false, 0);
            if (top != null && _known.TryAdd(top, new(Pick))) Met.Add(top.Node.Name);
        }
        if (top == null || _topMet || !HasArrived(top)) return;
        _topMet = true;
        _seat.Onlooker?.Meets(this, top, wanted: false);
    }

    /// <summary>Its way in is over, and its amounts have stopped counting up.</summary>
    bool HasArrived(UIDialog dialog)
    {
        var age = Stage.Clock.Time - _topSince - (dialog is Game.Slots.Runtime.IBigWinDialog ? Pause : 0);
        if (age < Arrival - 0.3 || Stage.Clock.Frame < _lookedAt + 12) return false;
        var before = _amounts;
        var labels = dialog.Node.GetAllBelow<Label>(hidden: false);
        (_amounts, _lookedAt) = (string.Concat(labels.Select(label => label.Text).Where(text => text.Contains(','))),
            Stage.Clock.Frame);
        return age >= Arrival && (_amounts == before || age > LongestCount);
    }
}
