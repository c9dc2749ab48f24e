/*
 * Joins the pages, the tabs and the gift panel over one list of events, so that an index means the
 * same event in each of them. InitUI fetches the list and Started fills the views from it. A tap
 * on a tab turns the pages, and they report the new index to Turned, which scrolls the tabs, marks
 * the event as seen and lets the gift count it.
 */
using Engine.Animation;
using Engine.Controls;
using Game.Actions;
using Game.Dialogs;

namespace Game.Lobby.News;

/// <summary>All events that run: a page for each, tabs beside them, and a gift for looking at them all.</summary>
public sealed class EventListDialog : ShowingUIDialog
{
    [Child("ContentPanel/Pages")] EventListPages pages = null!;
    [Child("ContentPanel/Tabs")] ListView tabs = null!;
    [Child("ContentPanel/BtnMore")] Button more = null!;
    [Child("ContentPanel/Gift")] EventListAwardPanel gift = null!;
    [Child("HidePanel/RedPoint")] Node redPoint = null!;
    [Child("ContentPanel/Tips/Tip")] CommonAniTipPanel mCommonAniTipPanel = null!;

    /// <summary>
    /// Fetched only in InitUI: an event that ends meanwhile keeps its place, and the indexes stay
    /// valid.
    /// </summary>
    List<QMEvent> mQMEventList = [];

    public override void InitUI()
    {
        base.InitUI();
        // The mask lies over all else while the tip is open, so a tap anywhere closes it.
        mCommonAniTipPanel.mBlackMaskObj = Node.Find("ContentPanel/Tips/Mask");
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/Tips/Mask", mCommonAniTipPanel.OnCloseAniTipButtonClick);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/Tips/BtnTip", mCommonAniTipPanel.OnCommonAniTipButtonClick);
        more.Clicked.Add(() => ScrollTo(tabs.Offset + tabs.Length));
        mQMEventList = EventListDataManager.Instance.GetValidQMEventList();
        // The pages report only a change of index, so the first page, open from the start, has to
        // be marked as seen here.
        if (mQMEventList is [var first, ..])
            EventListDataManager.AddHasShownActivityDailogName(EventListDataManager.Label(first));
    }

    protected override void Started()
    {
        base.Started();
        pages.Fill(mQMEventList, Turned, Close);
        tabs.Fill(mQMEventList.Count, Tab);
        gift.Refresh();
        for (var i = 0; i < tabs.Count; i++)
        {
            // The tabs come in one after another.
            if (tabs.RowAt(i)?.Node is not { } tab) continue;
            tab.Scale = default;
            this.After(0.1 + 0.0534 * i, () => tab.ScaleTo(new(1), 0.25, ActionCurve.EaseOutBack));
        }
    }

    protected override void Update()
    {
        base.Update();
        // Hidden within one unit of the end: with a MaxOffset of 300 the button shows at 298 and
        // is gone at 299.
        more.Node.ActiveSelf = tabs.Offset < tabs.MaxOffset - 1;
    }

    void ScrollTo(float offset) => Tween.To(() => tabs.Offset, Math.Clamp(offset, 0, tabs.MaxOffset), 0.3,
        at => tabs.Offset = at, owner: this);

    ListRow Tab(ListView list, int index)
    {
        var (row, entry) = (list.NewRow("RightItemUI"), mQMEventList[index]);
        // Ready keeps a row from getting a second click handler. The handler reads row.Index at
        // the tap, not the index it was made with.
        if (!row.Ready) MonoFun.FindButtonAndSetOnClick(row.Node, "Button", () => pages.TurnTo(row.Index));
        row.Ready = true;
        var label = EventListDataManager.Label(entry);
        var icon = entry.GetParaStringByPath(EventListDataManager.EventListDict, "Icon");
        MonoFun.ShowOnOff(row.Node.Find("Button"), index == pages.Current);
        MonoFun.FindTextAndSetText(row.Node, "Button/On/Text", label);
        MonoFun.FindTextAndSetText(row.Node, "Button/Off/Text", label);
        MonoFun.FindImageAndSetTexture(row.Node, "Button/Icon", icon == "" ? "party-popper" : icon);
        MonoFun.FindSceneObjectAndSetActive(row.Node, "RedPoint",
            !EventListDataManager.CheckHasShownByActivityDailogName(label));
        return row;
    }

    /// <summary>The tabs follow the pages, and the red point of an unseen one flies into the gift.</summary>
    void Turned(int index)
    {
        var (top, bottom) = (tabs.PlaceOf(index),
            index + 1 < tabs.Count ? tabs.PlaceOf(index + 1) : tabs.MaxOffset + tabs.Length);
        // Scrolls no further than needed to show the whole tab. For a tab from 500 to 600 in a
        // view of 400, offset 0 becomes 200, 300 stays, and 550 goes back to 500.
        ScrollTo(Math.Min(top, Math.Max(tabs.Offset, bottom - tabs.Length)));

        var label = EventListDataManager.Label(mQMEventList[index]);
        if (!EventListDataManager.CheckHasShownByActivityDailogName(label))
        {
            EventListDataManager.AddHasShownActivityDailogName(label);
            // If the tab has no row at the moment, the point starts from the list itself. The gift
            // may be gone when it lands, hence Living.
            new FlyBezier(redPoint).CreateCoinBezierFrom(tabs.RowAt(index)?.Node.Find("RedPoint") ?? tabs.Node,
                gift.Box, null, 1, _ => gift.Living()?.Hit());
        }
        // Comes after the marking, so that the tab is drawn without its red point.
        tabs.Refresh();
    }
}
