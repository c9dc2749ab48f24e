using Engine.Animation;
using Engine.Graphics;

namespace Game.Stamps;

/// <summary>The picture and prize of one wedge.</summary>
public sealed class StampItWheelItem : Component
{
    public void OnInit(bool isDiamond, long prize)
    {
        MonoFun.FindImageAndSetTexture(Node, "Icon/Picture", isDiamond ? "1f48e" : "art-coin");
        MonoFun.FindTextAndSetText(Node, "Label/Text", Utilities.AbbreviateNumberWithOneF(prize));
    }

    public void OnRefresh(bool isDiamond, long prize)
    {
        OnInit(isDiamond, prize);
        MonoFun.PlayAnimation(Get<Animator>(), "rise");
    }
}
