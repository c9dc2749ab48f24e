using System.Numerics;

namespace Game.Actions.Awards;

/// <summary>One award: its picture on the child "Icon", how much of it on "Text", a line below on "Label".</summary>
public class AwardItemUI : Component
{
    Vector2? _iconScale;

    public AwardNode? myAwardNode { get; private set; }

    public void SetAwardNode(AwardNode? awardNode) => myAwardNode = awardNode;

    /// <summary>Leaves the label as it is.</summary>
    public virtual void AwardItemUIInit(AwardNode? awardNode)
    {
        if (awardNode == null) return;
        SetAwardNode(awardNode);
        MonoFun.FindTextAndSetText(Node, "Text", awardNode.Caption());
        if (MonoFun.FindImageAndSetTexture(Node, "Icon", awardNode.Picture) is { Node: var icon })
            icon.Scale = (_iconScale ??= icon.Scale) * awardNode.GetAwardIconExtraScale();
    }

    public virtual void AwardItemUIInit(string iconName, string? strText, string? strLabel)
    {
        MonoFun.FindTextAndSetText(Node, "Text", strText);
        MonoFun.FindTextAndSetText(Node, "Label", strLabel);
        MonoFun.FindImageAndSetTexture(Node, "Icon",
            TypeUtil.LoadAwardIconByName(iconName) ?? TypeUtil.VipLevelIconByName(iconName));
    }
}
