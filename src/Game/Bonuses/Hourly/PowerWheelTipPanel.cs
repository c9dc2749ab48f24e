using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>Says what the power wheel does, when its line in the quick bonus is tapped.</summary>
public sealed class PowerWheelTipPanel : CommonAniTipPanel
{
    protected override void Created()
    {
        base.Created();
        Listen("ClickPowerWheelMsg", () =>
        {
            FindTextAndSetText(Node, "Text",
                $"Power Wheel: all wedges are worth {BonusViews.Times(Perks.Factor(Perks.PowerWheel))}!");
            OnCommonAniTipButtonClick();
        });
    }
}
