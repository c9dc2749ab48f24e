using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Features.Kit;

/// <summary>An event ends while the player is in one of its windows.</summary>
public sealed class LastCall
{
    /// <summary>In seconds.</summary>
    const double Recent = 5;

    bool _waits;

    /// <summary>The player knows.</summary>
    double _told = double.NegativeInfinity;

    static LastCall Current => Stage.Current.Service(static () => new LastCall());

    /// <summary>Shows the time left at "Top/Time/Text", and closes the window when it is up.</summary>
    public static void CountDown(UIDialog window, DateTime end, string? format = null, TimeForm? form = null) =>
        CountdownText.Start(window.Node, "Top/Time/Text", end, () => Close(window), format, form);

    /// <summary>The notice opens. A tap that has come too late may bring it before the window's end does.</summary>
    internal static void Note() => Current._told = Stage.Current.Clock.Time;

    /// <summary>
    /// Says why the window closes as soon as nothing else shows: a prize or the store may lie over it. That comes once
    /// for all windows of the event.
    /// </summary>
    public static void Close(UIDialog window)
    {
        window.ForceClose();
        var (notice, closed) = (Current, Stage.Current.Clock.Time);
        if (notice._waits) return;
        notice._waits = true;
        BetweenSpins.RunAlone(() =>
        {
            notice._waits = false;
            if (notice._told < closed - Recent) INotices.Current.OpenTimeIsUp();
        });
    }
}
