using Engine.Input;
using Game.Dialogs;

namespace Game.UI.Tips;

/// <summary>
/// Lets the tips of one channel take turns. The first of the queue shows, or is about to. One that is at least as
/// important cuts it short; the others wait, the most important first. While a popup shows, all of them wait.
/// </summary>
public sealed class TipsPanelManager : Component
{
    /// <summary>Sent with an <see cref="ETipPanelChannel"/> and a <see cref="PopupWindowData"/>.</summary>
    public const string ShowTipPanelMsg = "ShowTipPanelMsg";

    public ETipPanelChannel myChannelIndex;

    /// <summary>The next tip comes while the one before still leaves.</summary>
    public bool In_AtOnce;

    /// <summary>Its tips open here, wherever their buttons are; wider ones have places of their own.</summary>
    public Node? home;

    /// <summary>Its tips open in the same place, and come first.</summary>
    public TipsPanelManager? after;

    readonly List<PopupWindowData> PopupWindowDataList = [];

    /// <summary>Shares the place.</summary>
    TipsPanelManager? _other;

    /// <summary>About levels. A new one sweeps all of them away.</summary>
    bool Notices => myChannelIndex == ETipPanelChannel.ETipPanelChannel_TopRight;

    /// <summary>
    /// Most of its tips come by themselves. They make room for another once they have been read, and at once for what
    /// the player taps; unread ones come back.
    /// </summary>
    bool InCorner => Notices || after != null;

    bool Tapped => InputService.Of(Stage).Pointer is { Ended: true, Hit: { } hit } && hit.IsUnder(Node);

    /// <summary>
    /// The other has to wait: for those that come first until none is left, for the rest until the answer to a tap has
    /// been read.
    /// </summary>
    bool Keeps => after == null ? PopupWindowDataList.Count > 0
        : PopupWindowDataList is [{ Tapped: true, popupWindow: { open: true, IsRead: false } }, ..];

    /// <summary>
    /// The uppermost window under which a tip would come and go unseen. An event's own may stay under its page.
    /// </summary>
    UIDialog? Page => !InCorner && myChannelIndex != ETipPanelChannel.ETipPanelChannel_BottomLeft ? null
        : DialogManager.Instance.Showing.LastOrDefault(Notices
            ? static dialog => dialog.Exists() && (dialog.HidesView || dialog.FillsScreen)
            : static dialog => dialog.Exists() && dialog.HidesView);

    /// <summary>The page, unless the tip lies on it.</summary>
    UIDialog? Covering =>
        Page is { } page && !(PopupWindowDataList is [var first, ..] && IsOn(page, first)) ? page : null;

    bool IsRead => PopupWindowDataList is [{ popupWindow.IsRead: true }, ..];

    public IReadOnlyList<PopupWindowData> Waiting => PopupWindowDataList;

    static bool IsOn(UIDialog page, PopupWindowData request) =>
        request.popupWindow.Exists() && request.popupWindow.Node.IsUnder(page.Node);

    protected override void Created()
    {
        Listen<ETipPanelChannel, PopupWindowData>(ShowTipPanelMsg, OnShowTipPanelMsg);
        Listen("LevelUpMag", OnLevelUpMagMsg);
        Listen(PopupDialogManager.PopupOpenedMsg, () => MakeRoom(again: true));
    }

    protected override void Started()
    {
        if (after != null) (_other, after._other) = (after, this);
    }

    protected override void Update()
    {
        if (Covering != null) MakeRoom(again: !IsRead);
    }

    protected override void Gone() => PopupWindowDataList.Clear();

    void OnShowTipPanelMsg(ETipPanelChannel channel, PopupWindowData? request)
    {
        if (channel != myChannelIndex || request == null || !request.popupWindow.Exists()) return;
        var panel = request.popupWindow;
        // On a page only its own buttons ask, while notices wait for its end.
        request.Tapped = InCorner && (Tapped || Page is { } page && IsOn(page, request));
        if (!panel.open && request.qMEvent == null
            && PopupWindowDataList.Find(waiting => waiting.popupWindow == panel) is { } same)
        {
            // It tells the latest when its turn comes, and tells it once.
            if (!request.Tapped) return;
            PopupWindowDataList.Remove(same);
        }
        panel.SetCloseCallback(seconds => OnClosed(panel, seconds, sorts: !request.NextClose));
        panel.Lost = OnLost;
        if (PopupWindowDataList.Count == 0)
        {
            PopupWindowDataList.Add(request);
            OpenFirst();
            return;
        }
        var first = PopupWindowDataList[0];
        if (request.Tapped)
        {
            MakeRoom();
            PopupWindowDataList.Insert(0, request);
            OpenFirst();
            return;
        }
        var urgent = !request.NextClose && request.IsInsert && request.Priority >= first.Priority;
        PopupWindowDataList.Insert(urgent ? 1 : PopupWindowDataList.Count, request);
        if ((urgent || request.NextClose) && first.popupWindow.open && (!InCorner || IsRead))
            first.popupWindow.CloseTipPanel();
    }

    /// <summary>For another tip. One that hasn't been read comes back, unless it answered a tap.</summary>
    void MakeRoom() => MakeRoom(again: !IsRead && PopupWindowDataList is [{ Tapped: false }, ..]);

    /// <param name="again">What has been caught comes back later.</param>
    void MakeRoom(bool again)
    {
        if (PopupWindowDataList is not [{ popupWindow.open: true } first, ..]) return;
        first.Tapped = false;
        if (again) PopupWindowDataList.Insert(1, first);
        first.popupWindow.CloseTipPanel();
    }

    void OnLevelUpMagMsg()
    {
        if (!Notices || PopupWindowDataList.Count == 0) return;
        var first = PopupWindowDataList[0].popupWindow;
        PopupWindowDataList.Clear();
        if (first.open) first.CloseTipPanel();
        Next(1, sorts: false);
    }

    void OnClosed(TipPanel panel, float seconds, bool sorts)
    {
        // One that was swept away still ends its time, when others have long had their turn.
        if (PopupWindowDataList.Count == 0 || PopupWindowDataList[0].popupWindow != panel) return;
        PopupWindowDataList.RemoveAt(0);
        Next(In_AtOnce ? 0 : seconds, sorts);
    }

    /// <summary>A panel went with its part of the screen: the others go on.</summary>
    void OnLost(TipPanel panel)
    {
        if (Destroyed || PopupWindowDataList.Count == 0) return;
        var showed = PopupWindowDataList[0].popupWindow == panel;
        PopupWindowDataList.RemoveAll(request => request.popupWindow == panel);
        if (showed) Next(0, sorts: true);
    }

    void Next(float seconds, bool sorts) => MonoFun.DelayAction(seconds, () =>
    {
        if (sorts && PopupWindowDataList is [{ popupWindow.open: false }, ..])
        {
            var sorted = PopupWindowDataList.OrderByDescending(request => request.Priority).ToArray();
            PopupWindowDataList.Clear();
            PopupWindowDataList.AddRange(sorted);
        }
        OpenFirst();
        _other?.OpenFirst();
    });

    void OpenFirst()
    {
        var old = PopupWindowDataList.RemoveAll(static request =>
            request.popupWindow is { open: false } tip && tip.IsOld(request.qMEvent));
        // The other may have waited for nothing else.
        if (old > 0 && PopupWindowDataList.Count == 0) _other?.OpenFirst();
        if (Destroyed || PopupWindowDataList is not [var first, ..] || first.popupWindow.open) return;
        if (PopupDialogManager.Instance.Showing is [.., var popup])
        {
            popup.AddCloseOnClick(OpenFirst);
            return;
        }
        if (Covering is { } window)
        {
            window.AfterClose(OpenFirst);
            return;
        }
        if (!first.Tapped && _other is { Keeps: true }) return;
        _other?.MakeRoom();
        if (home != null && first.popupWindow.Node is var tip && tip.Size.X <= home.Size.X)
            tip.WorldPosition = home.WorldPosition;
        if (first.qMEvent != null) first.popupWindow.qMEvent = first.qMEvent;
        first.popupWindow.OpenTipPanel();
    }
}
