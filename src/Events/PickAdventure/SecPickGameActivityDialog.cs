namespace Events.PickAdventure;

/// <summary>Invites the player in, and closes with the track. In the list of events it closes before that.</summary>
public sealed class SecPickGameActivityDialog : EventNoticeDialog
{
    protected override void Accept()
    {
        if (IsInEventList) base.Accept();
        else SecPickGameManager.Instance.OpenIndieGameMainPanelDialog(() => this.Living()?.Close());
    }
}
