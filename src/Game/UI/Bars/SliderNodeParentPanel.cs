namespace Game.UI.Bars;

/// <summary>Places marks along a bar.</summary>
public sealed class SliderNodeParentPanel : Component
{
    /// <summary>The bar's usable width; 0 takes the node's own.</summary>
    public float RectTransfmWidth;

    /// <param name="value">How far along the bar, 0 to 1.</param>
    public void AddNode(Node? nodeRectTransfm, float value)
    {
        if (!nodeRectTransfm.Exists()) return;
        nodeRectTransfm.SetParent(Node, keepPlace: true);
        nodeRectTransfm.SetAnchors(nodeRectTransfm.AnchorMin with { X = 0 }, nodeRectTransfm.AnchorMax with { X = 0 });
        MonoFun.SetRectTransformPosX(nodeRectTransfm, (RectTransfmWidth > 0 ? RectTransfmWidth : Node.Size.X) * value);
    }
}
