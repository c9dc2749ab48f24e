namespace Spare.Machines;

/// <summary>Shows with a row of points which page is open.</summary>
public class PaytablePointPanel : PaytablePanel
{
    /// <summary>Style records of the open page's point and of the others.</summary>
    public string pointEnable = "", pointDisable = "";

    public Node? pointPanel;

    /// <summary>By page; else all pictures in <see cref="pointPanel"/>.</summary>
    public List<Image>? points;

    int lastTableIndex;

    protected override void Created()
    {
        base.Created();
        points ??= pointPanel?.GetAllBelow<Image>();
    }

    public override void OnBtnClick(int currentTableIndex)
    {
        if (!PageStrip.Mark(points, lastTableIndex, currentTableIndex, pointDisable, pointEnable)) return;
        MonoFun.FindSceneObjectAndSetActive(points![lastTableIndex].Node, "Image", false);
        MonoFun.FindSceneObjectAndSetActive(points[currentTableIndex].Node, "Image", true);
        lastTableIndex = currentTableIndex;
    }
}
