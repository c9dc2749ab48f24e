using System.Collections;
using Game.Slots.Runtime;

namespace Events.Missions.Daily;

/// <summary>
/// A mission that automatic spins have finished is claimed by itself, so that they go on; a touch ends that.
/// </summary>
static class LeftAlone
{
    /// <summary>Who spins by hand may still be reading, or thinking about the video that doubles the prize.</summary>
    static float Seconds => BetweenSpins.Automatic ? 2 : 15;

    static DailyMissionManager Daily => DailyMissionManager.Instance;

    /// <summary>Taps the button of a dialog that such a mission has brought up.</summary>
    public static void Tap(Component dialog, Button button)
    {
        if (Daily.CheckAutoCollectDailyMission()) dialog.Run(Watch(dialog, button));
    }

    static IEnumerator Watch(Component dialog, Button button)
    {
        var (input, due) = (Engine.Input.InputService.Of(dialog.Stage), false);
        dialog.After(Seconds, () => due = true);
        yield return Wait.Until(() => due || input.Touched || !button.Interactable);
        if (due) button.Click();
        else Daily.IsInCompleteTaskBySpinStatus = false;
    }
}
