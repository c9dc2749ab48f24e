using Game.Lobby;

namespace Game.Features.Kit;

/// <summary>A banner that leads into its event's game. Who can't enter yet gets the invitation.</summary>
public sealed class AdGameUI : AdItemUI
{
    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    protected override void OnClick()
    {
        if (EventDoor.Obstacle(feature) == "") EventDoor.Open(feature, EventDoor.Main, EventDoor.Main, Node.Name);
        else base.OnClick();
    }
}
