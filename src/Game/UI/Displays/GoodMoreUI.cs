using Game.Actions.Awards;

namespace Game.UI.Displays;

/// <summary>An award with its name on the child "Type".</summary>
public class GoodMoreUI : GoodsIconUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        MonoFun.FindTextAndSetText(Node, "Type", goodsNode.InWords());
    }
}
