using Game.Actions;
using Game.Lobby;

namespace Game.Profile;

/// <summary>The player's head in the lobby. It opens the profile, and counts what waits there.</summary>
public sealed class DetailButton : DialogButton
{
    public DetailButton() => dialog = nameof(PersonalDetailDialog);

    protected override void Created()
    {
        base.Created();
        Listen(EventManager.UpdateInboxMsg, UpdateRedPoint);
        Listen(PersonalDetailDialog.PuzzlesMsg, UpdateRedPoint);
        UpdateRedPoint();
    }

    void UpdateRedPoint() => Node.Get<RedPointUI>("RedPoint")
        ?.RefreshUI(EventManager.Instance.GetInboxQmEventCount() + ProfileNeighbours.PuzzlesRedPoint());
}
