/*
 * Sets a reminder for the moment the hourly bonus timer runs out, and applies only while that
 * moment is still ahead.
 */
namespace Game.Platform;

/// <summary>When the hourly bonus is full.</summary>
public sealed class HourlyBonusNotification(string name, Dict entry) : BaseNotification(name, entry)
{
    public override bool Applies => UserProfile.Instance.GetHourlyBonusTimer() > ServerTime.Now;

    protected override DateTime FireDate(DateTime start, int seqIndex) =>
        SystemTime.OnTheWall(UserProfile.Instance.GetHourlyBonusTimer());
}
