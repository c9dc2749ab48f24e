/*
 * Writes the progress text when created, and again after a give-up or a new room, from the
 * manager's current counters.
 */
namespace Events.PickAdventure;

/// <summary>"2/5": the room that is being searched.</summary>
public sealed class SecPickGameNodeProgressText : Component
{
    protected override void Created()
    {
        Listen(SecPickMsg.GiveUpDone, Show);
        Listen(SecPickMsg.NewNode, Show);
        Show();
    }

    void Show() => Get<Label>()!.Text = SecPickGameManager.Instance.GetSecPickGameNodeProgressText();
}
