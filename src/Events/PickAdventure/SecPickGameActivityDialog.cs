namespace Events.PickAdventure;

/// <summary>Invites the player in, and closes with the track.</summary>
public sealed class SecPickGameActivityDialog : EventNoticeDialog
{
    protected override void Accept()
    {
        if (!EventDoor.IsOpen(feature)) Close();
        else SecPickGameManager.Instance.OpenIndieGameMainPanelDialog(() => this.Living()?.Close());
    }
}
