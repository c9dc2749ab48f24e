namespace Game.Platform;

/// <summary>All its reminders come on the next day.</summary>
public sealed class SevenDayNotification : BaseNotification
{
    public SevenDayNotification(string name, Dict entry) : base(name, entry) => DelayDays = 1;

    protected override DateTime FireDate(DateTime start, int seqIndex) =>
        InSlice(start) is var fire && fire < Now ? fire.AddDays(1) : fire;
}
