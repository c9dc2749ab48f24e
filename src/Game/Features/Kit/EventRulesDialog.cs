/*
 * InitUI sets the pages in a row and builds the dots; OnBtnClick then restyles them to mark the
 * current page.
 */
using Engine.Graphics;
using Game.Slots.Panels;

namespace Game.Features.Kit;

/// <summary>
/// An event's rules on pages, with a dot for each. The pages are the children of "TablePanel/Viewport/Content".
/// </summary>
public class EventRulesDialog : PaytableDialog
{
    readonly List<Image> _dots = [];

    public override void InitUI()
    {
        base.InitUI();
        foreach (var (i, page) in (contentTransfm?.Children ?? []).Index())
        {
            // With a width of 800, page 2 stands at X 1600; Y is kept.
            page.AnchoredPosition = page.AnchoredPosition with { X = i * withOfTable };
            // Without dots the list stays empty, and OnBtnClick changes nothing.
            if (totalTableCount < 2 || Node.Find("TablePanel/Points") is not { } points) continue;
            var dot = points.Add("Dot");
            dot.SetAnchors(new(0.5f), new(0.5f));
            dot.SizeDelta = new(20);
            _dots.Add(dot.Add<Image>());
        }
        MonoFun.FindSceneObjectAndSetActive(Node, "TablePanel/ButtonPanel", totalTableCount > 1);
        // Must follow the loop, as it gives the new dots their first style.
        OnBtnClick(0);
    }

    public override void OnBtnClick(int currentTableIndex)
    {
        foreach (var (i, dot) in _dots.Index()) dot.Style = i == currentTableIndex ? "pageOn" : "pageOff";
    }
}
