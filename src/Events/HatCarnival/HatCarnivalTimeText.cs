/*
 * Counts down on its own node to the carnival's expiry, with TimeFormat around the time.
 */
namespace Events.HatCarnival;

public sealed class HatCarnivalTimeText : Component
{
    const string TimeFormat = "CHALLENGE ENDS IN: {0}";

    protected override void Created() =>
        CountdownText.Start(Node, "", HatCarnivalManager.Instance.GetExpireDateTime(), null, TimeFormat,
            TimeForm.DaysUpper);
}
