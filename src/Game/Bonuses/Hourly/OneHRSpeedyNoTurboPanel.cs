/*
 * Supplies the x2 text, whose {0} the base panel fills with the countdown.
 */
namespace Game.Bonuses.Hourly;

public sealed class OneHRSpeedyNoTurboPanel : SpeedTipPanel
{
    protected override string strTextFormat =>
        "Your Purchase enables you to collect your super coins x2 faster for " + Time;
}
