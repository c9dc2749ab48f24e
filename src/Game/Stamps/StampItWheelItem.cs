/*
 * Shows the icon and shortened prize of a wheel wedge. OnInit sets both at once, while OnRefresh
 * and Up go through it and then play an animation.
 */
using Engine.Animation;
using Engine.Graphics;

namespace Game.Stamps;

/// <summary>The picture and prize of one wedge.</summary>
public sealed class StampItWheelItem : Component
{
    /// <summary>
    /// What the wedge shows now, which may lag behind the wheel's flag until StampItDialog calls
    /// Up.
    /// </summary>
    public bool mIsDiamond { get; private set; }

    public void OnInit(bool isDiamond, long prize)
    {
        mIsDiamond = isDiamond;
        MonoFun.FindImageAndSetTexture(Node, "Icon/Picture", isDiamond ? "1f48e" : "art-coin");
        MonoFun.FindTextAndSetText(Node, "Label/Text", Utilities.AbbreviateNumberWithOneF(prize));
    }

    public void OnRefresh(bool isDiamond, long prize)
    {
        OnInit(isDiamond, prize);
        MonoFun.PlayAnimation(Get<Animator>(), "rise");
    }

    /// <summary>Turns over, and is a diamond wedge.</summary>
    public void Up(long prize)
    {
        OnInit(true, prize);
        MonoFun.PlayAnimation(Get<Animator>(), "up");
    }
}
