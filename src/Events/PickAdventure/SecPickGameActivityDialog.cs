namespace Events.PickAdventure;

/// <summary>Invites the player in, and closes with the track.</summary>
public sealed class SecPickGameActivityDialog : EventNoticeDialog
{
    protected override void Accept() =>
        SecPickGameManager.Instance.OpenIndieGameMainPanelDialog(() => this.Living()?.Close());
}
