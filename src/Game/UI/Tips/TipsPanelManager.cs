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

    readonly List<PopupWindowData> PopupWindowDataList = [];

    /// <summary>
    /// On the upper right, tips come by themselves: none makes room for another before it could be read.
    /// </summary>
    bool Notices => myChannelIndex == ETipPanelChannel.ETipPanelChannel_TopRight;

    public IReadOnlyList<PopupWindowData> Waiting => PopupWindowDataList;

    protected override void Created()
    {
        Listen<ETipPanelChannel, PopupWindowData>(ShowTipPanelMsg, OnShowTipPanelMsg);
        Listen("LevelUpMag", OnLevelUpMagMsg);
        Listen(PopupDialogManager.PopupOpenedMsg, MakeRoom);
    }

    protected override void Gone() => PopupWindowDataList.Clear();

    void OnShowTipPanelMsg(ETipPanelChannel channel, PopupWindowData? request)
    {
        if (channel != myChannelIndex || request == null || !request.popupWindow.Exists()) return;
        var panel = request.popupWindow;
        panel.SetCloseCallback(seconds => OnClosed(panel, seconds, sorts: !request.NextClose));
        panel.Lost = OnLost;
        if (PopupWindowDataList.Count == 0)
        {
            PopupWindowDataList.Add(request);
            OpenFirst();
            return;
        }
        var first = PopupWindowDataList[0];
        var urgent = !request.NextClose && request.IsInsert && request.Priority >= first.Priority;
        PopupWindowDataList.Insert(urgent ? 1 : PopupWindowDataList.Count, request);
        if ((urgent || request.NextClose) && first.popupWindow.open && (!Notices || first.popupWindow.IsRead))
            first.popupWindow.CloseTipPanel();
    }

    /// <summary>The tip that a popup has caught comes back after it.</summary>
    void MakeRoom()
    {
        if (PopupWindowDataList is not [{ popupWindow.open: true } first, ..]) return;
        PopupWindowDataList.Insert(1, first);
        first.popupWindow.CloseTipPanel();
    }

    /// <summary>On the upper right a new level sweeps all tips away.</summary>
    void OnLevelUpMagMsg()
    {
        if (!Notices || PopupWindowDataList.Count == 0) return;
        var first = PopupWindowDataList[0].popupWindow;
        PopupWindowDataList.Clear();
        if (first.open) first.CloseTipPanel();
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

    void Next(float seconds, bool sorts)
    {
        if (PopupWindowDataList.Count == 0) return;
        MonoFun.DelayAction(seconds, () =>
        {
            if (Destroyed || PopupWindowDataList.Count == 0 || PopupWindowDataList[0].popupWindow.open) return;
            if (sorts)
            {
                var sorted = PopupWindowDataList.OrderByDescending(request => request.Priority).ToArray();
                PopupWindowDataList.Clear();
                PopupWindowDataList.AddRange(sorted);
            }
            OpenFirst();
        });
    }

    void OpenFirst()
    {
        if (Destroyed || PopupWindowDataList is not [var first, ..] || first.popupWindow.open) return;
        if (PopupDialogManager.Instance.Showing is [.., var popup])
        {
            popup.AddCloseOnClick(OpenFirst);
            return;
        }
        if (home != null && first.popupWindow.Node is var tip && tip.Size.X <= home.Size.X)
            tip.WorldPosition = home.WorldPosition;
        if (first.qMEvent != null) first.popupWindow.qMEvent = first.qMEvent;
        first.popupWindow.OpenTipPanel();
    }
}
