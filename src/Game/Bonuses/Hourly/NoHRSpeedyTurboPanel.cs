/*
 * Words the speed tip for running Turbo, ending with Time.
 */
namespace Game.Bonuses.Hourly;

public sealed class NoHRSpeedyTurboPanel : SpeedTipPanel
{
    protected override string strTextFormat =>
        "Turbo State enables you to collect your super coins x2 faster for " + Time;
}
