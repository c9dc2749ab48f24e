using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Features.Kit;

/// <summary>An event ends while the player is in one of its windows.</summary>
public sealed class LastCall
{
    bool _waits;

    /// <summary>Shows the time left at "Top/Time/Text", and closes the window when it is up.</summary>
    public static void CountDown(UIDialog window, DateTime end, string? format = null, TimeForm? form = null) =>
        CountdownText.Start(window.Node, "Top/Time/Text", end, () => Close(window), format, form);

    /// <summary>
    /// Says why the window closes as soon as nothing else shows: a prize or the store may lie over it. That comes once
    /// for all windows of the event.
    /// </summary>
    static void Close(UIDialog window)
    {
        window.ForceClose();
        var notice = Stage.Current.Service(static () => new LastCall());
        if (notice._waits) return;
        notice._waits = true;
        BetweenSpins.RunAlone(() =>
        {
            notice._waits = false;
            INotices.Current.OpenTimeIsUp();
        });
    }
}
