/*
 * Supplies the text for both buffs at once, with the present wait divided into minutes.
 */
namespace Game.Bonuses.Hourly;

public sealed class OneHRSpeedyTurboPanel : SpeedTipPanel
{
    protected override string strTextFormat =>
        $"Collect your super coins every {UserProfile.Instance.GetHourlyBonusDelayTime() / 60} minutes "
            + $"instead of 1 hour for {Time}";
}
