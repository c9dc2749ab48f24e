/*
 * Gives the speed tip a fixed text that recommends Turbo.
 */
namespace Game.Bonuses.Hourly;

public sealed class NoHRSpeedyNoTurboPanel : SpeedTipPanel
{
    protected override string strTextFormat => "Get Turbo in the shop to collect your super coins x2 faster!";
}
