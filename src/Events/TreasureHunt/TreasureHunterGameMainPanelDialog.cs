namespace Events.TreasureHunt;

/// <summary>The frame of the board: its music, and the time that is left.</summary>
public sealed class TreasureHunterGameMainPanelDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var hunt = TreasureHunterGameManager.Instance;
        CountdownText.Start(Node, "Top/Time/Text", hunt.GetExpireDateTime(), ForceClose, form: TimeForm.DaysUpper);
        SetMyBackGroundMusic(hunt.GetkGameMainBundleName(), "background");
    }
}
