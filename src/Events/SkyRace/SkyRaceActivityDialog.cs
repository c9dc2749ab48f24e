using Events.Contests;

namespace Events.SkyRace;

/// <summary>Invites the player to a race, or back to the one that runs.</summary>
public sealed class SkyRaceActivityDialog : EventNoticeDialog
{
    bool _asked;

    public override void InitUI()
    {
        base.InitUI();
        var race = SkyRaceManager.Instance;
        if (DictionaryUtil.GetBoolByKey(qmAction?.para, "Fail"))
        {
            Node.Write("ContentPanel/Title", "OUTFLOWN!");
            Node.Write("ContentPanel/Text", "Three pilots were faster. The next race is waiting!");
        }
        var levels = race.Over ? race.NextTargetLv : race.TargetLv - race.AddLv;
        Node.Write("ContentPanel/Figure", $"GAIN {levels} LEVEL{(levels == 1 ? "" : "S")}");
        Node.Write("ContentPanel/BtnAccept/Text", race.Over ? "TAKE OFF" : "TO THE RACE");
        Listen(SkyRaceManager.ChangedMsg, () =>
        {
            if (_asked) Close();
        });
    }

    /// <summary>It stays until the server has answered: what waits for its end comes after the race.</summary>
    protected override void Accept()
    {
        _asked = true;
        SkyRaceManager.Instance.OpenIndieGameMainPanelDialog();
    }
}
