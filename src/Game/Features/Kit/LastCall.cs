using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Features.Kit;

/// <summary>An event ends while the player is in one of its windows.</summary>
public sealed class LastCall
{
    /// <summary>In seconds: who has just been told isn't told again.</summary>
    const double Recent = 5;

    bool _waits;

    /// <summary>Shows the time left at "Top/Time/Text", and closes the window when it is up.</summary>
    public static void CountDown(UIDialog window, DateTime end, string? format = null, TimeForm? form = null) =>
        CountdownText.Start(window.Node, "Top/Time/Text", end, () => Close(window), format, form);

    /// <summary>
    /// Says why the window closes as soon as nothing else shows: a prize or the store may lie over it. That comes once
    /// for all windows of the event.
    /// </summary>
    public static void Close(UIDialog window)
    {
        window.ForceClose();
        var (notice, closed) = (Stage.Current.Service(static () => new LastCall()), Stage.Current.Clock.Time);
        if (notice._waits) return;
        notice._waits = true;
        BetweenSpins.RunAlone(() =>
        {
            notice._waits = false;
            if (TimeIsUpNotice.Current.Told < closed - Recent) INotices.Current.OpenTimeIsUp();
        });
    }
}
