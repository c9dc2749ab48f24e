using Events.Contests;

namespace Events.SkyRace;

/// <summary>
/// Invites the player to a race, or back to the one that runs. In the event's last hours it says that no other begins.
/// </summary>
public sealed class SkyRaceActivityDialog : EventNoticeDialog
{
    bool _asked, _saysClosed;

    bool HasLost => DictionaryUtil.GetBoolByKey(qmAction?.para, "Fail");

    public override void InitUI()
    {
        base.InitUI();
        var race = SkyRaceManager.Instance;
        if (HasLost)
        {
            Node.Write("ContentPanel/Title", "OUTFLOWN!");
            Node.Write("ContentPanel/Text", "Three pilots were faster. The next race is waiting!");
        }
        var levels = race.Over ? race.NextTargetLv : race.TargetLv - race.AddLv;
        Node.Write("ContentPanel/Figure", $"GAIN {levels} LEVEL{(levels == 1 ? "" : "S")}");
        Node.Write("ContentPanel/BtnAccept/Text", race.Over ? "TAKE OFF" : "TO THE RACE");
        if (race.IsClosed) SayClosed();
        Listen(SkyRaceManager.ChangedMsg, () =>
        {
            if (_asked) Close();
        });
    }

    /// <summary>It stays until the server has answered: what waits for its end comes after the race.</summary>
    protected override void Accept()
    {
        if (_saysClosed) Close();
        else if (SkyRaceManager.Instance.IsClosed) SayClosed();
        else
        {
            _asked = true;
            SkyRaceManager.Instance.OpenIndieGameMainPanelDialog();
        }
    }

    void SayClosed()
    {
        _saysClosed = true;
        Node.Write("ContentPanel/Figure", "NO MORE RACES");
        Node.Write("ContentPanel/Text", (HasLost ? "Three pilots were faster, and there" : "There")
            + " is too little time left to finish another race.");
        Node.Write("ContentPanel/BtnAccept/Text", "OK");
    }
}
