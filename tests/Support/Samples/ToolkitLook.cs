/*
 * Fills the controls of one scene with fixed values, so that cards, countdown, award icons, mask,
 * wheel and bar can be seen together. The Child fields name the nodes that the scene must have;
 * FillSample sets most of them at once, and the bar follows two seconds later.
 */
using Game.Actions.Awards;

namespace Support.Samples;

/// <summary>The toolkit's pieces at work in one picture.</summary>
public sealed class ToolkitLook : Component, ISample
{
    [Child("Panel/Page1")] CircleManager fan = null!;
    [Child("Panel/Bar")] SliderSmoothMgr bar = null!;
    [Child("Panel/Coins")] GoodsIconUI coins = null!;
    [Child("Panel/Gems")] GoodsIconUI gems = null!;
    [Child("Panel/House")] ImageGrayMaskController house = null!;
    [Child("Panel/Wheel/Turning")] WheelController_Long wheel = null!;
    [Child("Panel/Time")] CountdownText time = null!;

    public void FillSample()
    {
        fan.CheckAngleDuration(5, isLastPackage: true);
        // The fan's node needs at least five children, one for each card.
        for (var i = 0; i < 5; i++) fan.CardTransformInit(fan.Node.Children[i], i, 5);
        // 3 × 3600 + 754 seconds is 3 hours, 12 minutes and 34 seconds from now.
        time.Run(ServerTime.Now.AddSeconds(3 * 3600 + 754));
        coins.Init(new AwardNode { Type = "Coins", Count = 250_000 });
        gems.Init(new AwardNode { Type = "Gems", Count = 25 });
        house.SetImageGrayMaskProgress(0.55f);
        // Eight pairs split by semicolons; the 1,000,000 passed next is the amount of the fourth,
        // counted from one.
        wheel.SetWheelData(new("5000000,1;750000,5;300000,5;1000000,2;20000,9;500000,4;10000,9;250000,5"));
        wheel.SetData(1_000_000, 4);
        wheel.StartRoll();
        this.After(2, () => bar.SetValueSmooth(0.8f,
            value => MonoFun.FindTextAndSetText(bar.Node, "Text", Utilities.TestPercentString(value))));
    }
}
