namespace Game.Bonuses.Hourly;

public sealed class NoHRSpeedyTurboPanel : SpeedTipPanel
{
    protected override string strTextFormat =>
        "Turbo State enables you to collect your Time Bonus x2 faster for " + Time;
}
