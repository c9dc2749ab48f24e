namespace Game.Platform;

/// <summary>Some minutes after the player left a full hourly bonus behind.</summary>
public sealed class HourlyBonusTwoSecondsNotification(string name, Dict entry, int waitTime)
    : BaseNotification(name, entry)
{
    public override bool Applies => UserProfile.Instance.GetHourlyBonusTimer() <= ServerTime.Now;

    protected override DateTime FireDate(DateTime start, int seqIndex) => start.AddMinutes(waitTime);
}
