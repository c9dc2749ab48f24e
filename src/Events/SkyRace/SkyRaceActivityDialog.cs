using Events.Contests;

namespace Events.SkyRace;

/// <summary>Invites the player to a race, or back to the one that runs.</summary>
public sealed class SkyRaceActivityDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var race = SkyRaceManager.Instance;
        Node.Write("ContentPanel/Figure", $"GAIN {race.TargetLv - (race.Over ? 0 : race.AddLv)} LEVELS");
        Node.Write("ContentPanel/BtnAccept/Text", race.Over ? "TAKE OFF" : "TO THE RACE");
    }
}
