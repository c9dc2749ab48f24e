using Engine.Graphics;

namespace Game.Slots.Panels;

/// <summary>Shows with a row of points which page is open.</summary>
public class PaytablePointDialog : PaytableDialog
{
    /// <summary>
    /// Style records of the open page's point and of the others; without both, the points stay as they are.
    /// </summary>
    public string pointEnable = "", pointDisable = "";

    public Node? pointPanel;

    /// <summary>By page; else all pictures in <see cref="pointPanel"/>.</summary>
    public List<Image>? points;

    int lastTableIndex;

    public override void InitUI()
    {
        base.InitUI();
        points ??= pointPanel?.GetAllBelow<Image>();
    }

    public override void OnBtnClick(int currentTableIndex)
    {
        if (pointEnable != "" && pointDisable != "" && PageStrip.Mark(points, lastTableIndex, currentTableIndex,
            pointDisable, pointEnable))
            lastTableIndex = currentTableIndex;
    }
}
