using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Resources;

namespace Game.Lobby.News;

/// <summary>
/// The pages of the list of events, one below the other. Each holds its event's own dialog, made when it first comes
/// into sight; a flick or the wheel turns one page.
/// </summary>
public sealed class EventListPages : Component, IDraggable, IWheelTarget
{
    const float Margin = 12, Flick = 40;

    readonly Dictionary<int, Node> _pages = [];
    List<QMEvent> _entries = [];
    Action<int>? _turned;
    Action? _closed;
    Motion? _moving;
    float _place;

    [Child("Page")] Node template = null!;

    public int Current { get; private set; }

    /// <param name="closed">Called when an event's dialog has closed itself.</param>
    public void Fill(List<QMEvent> entries, Action<int> turned, Action closed)
    {
        (_entries, _turned, _closed) = (entries, turned, closed);
        Show(0);
    }

    public void TurnTo(int index)
    {
        if (_entries.Count == 0) return;
        var before = Current;
        Current = Math.Clamp(index, 0, _entries.Count - 1);
        _moving?.Kill();
        // The pages between are skipped: each would have to be made.
        _moving = Tween.Run(Math.Clamp(_place, Current - 1, Current + 1), (float)Current, 0.5, Show,
            ActionCurve.EaseOutQuint, owner: this);
        if (Current != before) _turned?.Invoke(Current);
    }

    bool IDraggable.Wants(Vector2 direction) => MathF.Abs(direction.Y) > MathF.Abs(direction.X);

    /// <summary>Whatever ends while the list is open says so, and leads nowhere any more.</summary>
    protected override void Update()
    {
        foreach (var (index, page) in _pages)
        {
            if (!page.ActiveSelf || !_entries[index].IsEventExpiration()) continue;
            foreach (var part in page.Children) Fade.Switch(part, part.Name == "Default");
            MonoFun.FindSceneObjectAndSetActive(page, "Default/Level", false);
            MonoFun.FindSceneObjectAndSetActive(page, "Default/Ended", true);
        }
    }

    void IDraggable.OnDragBegin(Touch touch) => _moving?.Kill();

    void IDraggable.OnDrag(Touch touch) =>
        Show(Math.Clamp(Current + Dragged(touch) / Node.Size.Y, -0.15f, _entries.Count - 0.85f));

    void IDraggable.OnDragEnd(Touch touch) =>
        TurnTo(Current + (MathF.Abs(Dragged(touch)) < Flick ? 0 : MathF.Sign(Dragged(touch))));

    bool IWheelTarget.OnWheel(Vector2 turn)
    {
        if (MathF.Abs(_place - Current) < 0.1f) TurnTo(Current - MathF.Sign(turn.Y));
        return true;
    }

    static float Dragged(Touch touch) => touch.Position.Y - touch.Start.Y;

    void Show(float place)
    {
        _place = place;
        for (var i = Math.Max(0, (int)MathF.Floor(place)); i < _entries.Count && i < place + 1; i++)
            if (!_pages.ContainsKey(i)) Host(_entries[i], _pages[i] = Node.Add(Copy.Of(template)));
        foreach (var (index, page) in _pages)
        {
            page.AnchoredPosition = new(0, (place - index) * Node.Size.Y);
            page.ActiveSelf = MathF.Abs(place - index) < 1;
        }
    }

    /// <summary>An entry that opens no dialog keeps the page's own picture.</summary>
    void Host(QMEvent entry, Node page)
    {
        page.ActiveSelf = true;
        MonoFun.FindTextAndSetText(page, "Default/Text", EventListDataManager.Label(entry));
        if (entry.GetParaStringByPath(EventListDataManager.EventListDict, "Icon") is { Length: > 0 } icon)
            MonoFun.FindImageAndSetTexture(page, "Default/Hero", icon);
        if (entry.qmAction?.Clone() is not OpenDialog action || Load(action) is not { } node) return;
        // The event's own run, in whatever queue, knows nothing of this copy.
        action.owner = null;
        var dialog = node.GetOrAdd<UIDialog>();
        (dialog.qmAction, dialog.IsInEventList, dialog.IsScaleIn, dialog.paras) = (action, true, false, action.log);
        if (dialog is EventNoticeDialog notice) notice.ListedUntil = entry.EndDateTime;
        // Before the dialog adds where it leads: what opens there may ask whether the player has left the list.
        dialog.AddCloseOnClick(() =>
        {
            // Some close at their event's end by themselves: the player may still be reading in the list.
            if (!entry.IsEventExpiration()) _closed?.Invoke();
        });
        foreach (var path in (ReadOnlySpan<string>)["BlackMask", "MaskPanel", "Confetti", "Top/BtnClose"])
            MonoFun.FindSceneObjectAndSetActive(node, path, false);
        foreach (var canvas in node.GetAllBelow<Canvas>()) canvas.Override = false;
        MonoFun.FindSceneObjectAndSetActive(page, "Default", false);
        node.SetAnchors(new(0.5f), new(0.5f));
        (node.SizeDelta, node.AnchoredPosition) = (new(1280, 720), default);
        var (middle, size) = Bounds(node);
        var scale = MathF.Min(1, MathF.Min((Node.Size.X - 2 * Margin) / size.X, (Node.Size.Y - 2 * Margin) / size.Y));
        (node.Scale, node.AnchoredPosition) = (new(scale), -middle * scale);
        page.Add(node);
        dialog.OnLoadInEventListDialog();
        MonoFun.SetSceneObject_Active(dialog.BtnClose?.Node, false);
    }

    static Node? Load(OpenDialog action)
    {
        action.DealParaDict();
        string Para(string key, string otherwise = "") =>
            DictionaryUtil.GetDictStringByKey(action.para, key, otherwise);
        return AssetBundle.LoadTemplate(Para("BundleName"), Para("ResourcePath", Para("DialogName")));
    }

    /// <summary>Of the panel and what reaches over its edge, lights apart.</summary>
    static (Vector2 Middle, Vector2 Size) Bounds(Node dialog)
    {
        var panel = dialog.Find("ContentPanel") ?? dialog;
        var (low, high) = (panel.Corner, panel.Corner + panel.Size);
        foreach (var part in panel.Children.Where(static part => part.ActiveSelf
            && part.Name is not ("Light" or "BtnClose")))
        {
            low = Vector2.Min(low, part.LocalPosition + part.Corner);
            high = Vector2.Max(high, part.LocalPosition + part.Corner + part.Size);
        }
        return ((panel == dialog ? default : panel.LocalPosition) + (low + high) / 2, high - low);
    }
}
